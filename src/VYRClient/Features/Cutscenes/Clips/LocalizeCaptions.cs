using Engine;

namespace VYRClient;

/// <summary>A caption with fixed or localized text, in a window or as a subtitle.</summary>
public class LocalizeCaptions : Captions
{
    /// <summary>Key of the text. If it is empty, the clip's own text is shown.</summary>
    public string uiLocalKey = "";
    public bool isUseGUICaption;

    string _localizeText = "";

    public override string Info =>
        $"<i>'{(uiLocalKey.Length > 0 ? $"localzieKey = {uiLocalKey}" : text)}, {(isUseGUICaption ? "GUI caption" : "Prefab caption")}'</i>";

    protected override string ShownText => uiLocalKey.Length > 0 ? _localizeText : text;

    protected override void OnInitialize() => _localizeText = uiLocalKey.Length > 0 ? Localization.Get(uiLocalKey)! : "";

    protected override void OnEnter()
    {
        if (!isUseGUICaption && UIManager.IsInstall && UIManager.Open<CutsceneCaptionUI>() is { } window)
            window.SetCaption(ShownText);
    }

    protected override void OnUpdate(float localTime)
    {
        if (isUseGUICaption)
            base.OnUpdate(localTime);
    }

    protected override void OnExit()
    {
        if (!isUseGUICaption && UIManager.IsInstall)
            UIManager.Hide<CutsceneCaptionUI>();
    }
}
