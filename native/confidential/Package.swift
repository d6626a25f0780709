// swift-tools-version: 5.9
import PackageDescription

let package = Package(
    name: "Confidential",
    platforms: [.iOS(.v16)],
    products: [.library(name: "Confidential", targets: ["ConfidentialPlugin"])],
    dependencies: [.package(name: "capacitor-ios", path: "../../node_modules/@capacitor/ios")],
    targets: [.target(name: "ConfidentialPlugin", dependencies: [.product(name: "Capacitor", package: "capacitor-ios")], path: "ios/Sources/ConfidentialPlugin")]
)
