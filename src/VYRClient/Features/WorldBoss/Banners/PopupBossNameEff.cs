/*
 * Fills a boss banner with a localized text and a name image, and replays its tweens whenever it
 * is enabled. The values arrive through Set directly, or as JSON through SetJsonParam, which
 * passes them on to Set.
 */
using System.Text.Json;
using Engine;

namespace VYRClient;

/// <summary>The banner that announces a boss, with his emblem and a text.</summary>
public class PopupBossNameEff : UIPopup3
{
    public const string Path = "Prefabs/Popup/PopupBossNameEff";

    const string LabelDescUiObjKey = "lbl_desc", TextureNameUiObjKey = "tex_name";

    Tween[] _tweenerArray = [];

    public void Set(string localizationKey, string nameImgName)
    {
        SetLabel(LabelDescUiObjKey, Localization.Get(localizationKey));
        SetTexture(TextureNameUiObjKey, "UI/BossNameImg/" + nameImgName);
    }

    public override void SetJsonParam(string json)
    {
        using var document = JsonDocument.Parse(json);
        Set(Text("localizationKey"), Text("nameImgName"));
        // Only a positive showTime calls Show; a missing one, or 0, leaves just the contents set.
        if (document.RootElement.TryGetProperty("showTime", out var showTime) && showTime.GetSingle() > 0)
            Show(showTime.GetSingle());

        // A missing property or a JSON null becomes an empty string.
        string Text(string name) => document.RootElement.TryGetProperty(name, out var value) && value.GetString() is { } text ? text : "";
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        foreach (var tween in _tweenerArray)
        {
            // Rewinds first, so a tween that has already finished plays again.
            tween.ResetToBeginning();
            tween.PlayForward();
        }
    }

    protected override void OnInit()
    {
        IsCanBackBtn = false;
        // Includes inactive children, so their tweens restart too.
        _tweenerArray = [.. Object.AllInChildren<Tween>(inactiveToo: true)];
    }
}
