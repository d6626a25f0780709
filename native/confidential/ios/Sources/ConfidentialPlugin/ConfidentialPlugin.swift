import Capacitor
import LocalAuthentication
import UIKit

/// Copies confidential texts, and tells when the enrolled fingers or faces have changed.
@objc(ConfidentialPlugin)
public class ConfidentialPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "ConfidentialPlugin"
    public let jsName = "Confidential"
    public let pluginMethods = [
        CAPPluginMethod(name: "copy", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "biometry", returnType: CAPPluginReturnPromise)
    ]

    /// Copies a text that the phone itself removes after `seconds`, and does not share with other devices.
    @objc func copy(_ call: CAPPluginCall) {
        let text = call.getString("text", "")
        let end = Date(timeIntervalSinceNow: call.getDouble("seconds", 0))
        DispatchQueue.main.async {
            UIPasteboard.general.setItems([["public.utf8-plain-text": text]], options: [.expirationDate: end, .localOnly: true])
            call.resolve()
        }
    }

    /// Gives a text that changes when a finger or a face is added or removed. Empty while the phone asks for its code.
    @objc func biometry(_ call: CAPPluginCall) {
        let context = LAContext()
        _ = context.canEvaluatePolicy(.deviceOwnerAuthenticationWithBiometrics, error: nil)
        call.resolve(["state": context.evaluatedPolicyDomainState?.base64EncodedString() ?? ""])
    }
}
