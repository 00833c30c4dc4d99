/*
 * Shows the caption that LocalizeCaptions sets after opening this window.
 */
namespace VYRClient;

public class CutsceneCaptionUI : UILock
{
    const string UIEventObjKey_LabelCaption = "label_caption";

    public void SetCaption(string? text) => SetLabel(UIEventObjKey_LabelCaption, text);
}
