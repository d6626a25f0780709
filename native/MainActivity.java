import android.os.Bundle;
import android.webkit.WebSettings;
import androidx.activity.EdgeToEdge;
import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        super.onCreate(savedInstanceState);
        EdgeToEdge.enable(this);
    }

    /** Makes lines and fields grow with the phone's text size. Enlarged text alone would outgrow them. */
    @Override
    protected void load() {
        super.load();
        WebSettings settings = bridge.getWebView().getSettings();
        settings.setDefaultFontSize(Math.round(settings.getDefaultFontSize() * settings.getTextZoom() / 100f));
        settings.setTextZoom(100);
    }
}
