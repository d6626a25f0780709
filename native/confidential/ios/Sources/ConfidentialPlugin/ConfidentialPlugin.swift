import Capacitor
import UIKit

/// Keeps what only the customer may see out of the app switcher's picture, and not for long on the clipboard.
@objc(ConfidentialPlugin)
public class ConfidentialPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "ConfidentialPlugin"
    public let jsName = "Confidential"
    public let pluginMethods = [CAPPluginMethod(name: "copy", returnType: CAPPluginReturnPromise)]
    private lazy var shade: UIView = {
        let view = UIView()
        view.backgroundColor = UIColor(red: 0xf8 / 255, green: 0xf6 / 255, blue: 0xf1 / 255, alpha: 1)
        view.autoresizingMask = [.flexibleWidth, .flexibleHeight]
        return view
    }()

    override public func load() {
        let center = NotificationCenter.default
        center.addObserver(self, selector: #selector(cover), name: UIApplication.willResignActiveNotification, object: nil)
        center.addObserver(self, selector: #selector(uncover), name: UIApplication.didBecomeActiveNotification, object: nil)
    }

    @objc private func cover() {
        guard let window = bridge?.viewController?.view.window else { return }
        shade.frame = window.bounds
        window.addSubview(shade)
    }

    @objc private func uncover() {
        shade.removeFromSuperview()
    }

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
