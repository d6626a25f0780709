import Capacitor
import LocalAuthentication
import UIKit

/// What only the customer may see, or do.
@objc(ConfidentialPlugin)
public class ConfidentialPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "ConfidentialPlugin"
    public let jsName = "Confidential"
    public let pluginMethods = [
        CAPPluginMethod(name: "copy", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "biometry", returnType: CAPPluginReturnPromise)
    ]

    /// The text stays on the clipboard for a while: then the phone itself forgets it, and hands it to no other device.
    @objc func copy(_ call: CAPPluginCall) {
        let text = call.getString("text", "")
        let end = Date(timeIntervalSinceNow: call.getDouble("seconds", 0))
        DispatchQueue.main.async {
            UIPasteboard.general.setItems([["public.utf8-plain-text": text]], options: [.expirationDate: end, .localOnly: true])
            call.resolve()
        }
    }

    /// Another text as soon as a finger or a face is added or taken away; an empty one while the phone asks for its code.
    @objc func biometry(_ call: CAPPluginCall) {
        let context = LAContext()
        _ = context.canEvaluatePolicy(.deviceOwnerAuthenticationWithBiometrics, error: nil)
        call.resolve(["state": context.evaluatedPolicyDomainState?.base64EncodedString() ?? ""])
    }
}
