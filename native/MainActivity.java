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

    /** The phone's text size becomes the page's, which all sizes follow. Text alone would outgrow its lines and fields. */
    @Override
    protected void load() {
        super.load();
        WebSettings settings = bridge.getWebView().getSettings();
        settings.setDefaultFontSize(Math.round(settings.getDefaultFontSize() * settings.getTextZoom() / 100f));
        settings.setTextZoom(100);
    }
}
