import Capacitor
import UIKit

/// What only the customer may see stays on the clipboard for a while, and no longer.
@objc(ConfidentialPlugin)
public class ConfidentialPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "ConfidentialPlugin"
    public let jsName = "Confidential"
    public let pluginMethods = [CAPPluginMethod(name: "copy", returnType: CAPPluginReturnPromise)]

    /// The phone itself forgets the text, and hands it to no other device.
    @objc func copy(_ call: CAPPluginCall) {
        let text = call.getString("text", "")
        let end = Date(timeIntervalSinceNow: call.getDouble("seconds", 0))
        DispatchQueue.main.async {
            UIPasteboard.general.setItems([["public.utf8-plain-text": text]], options: [.expirationDate: end, .localOnly: true])
            call.resolve()
        }
    }
}
