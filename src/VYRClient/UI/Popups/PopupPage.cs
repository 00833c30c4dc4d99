using System.Text.RegularExpressions;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>
/// Shows the game's own web pages without a network. The text of "/guide/pet" is that of the key "Page_guide_pet"; a page of
/// chances goes on with the lines that the content builder wrote from the tables.
/// </summary>
public sealed partial class PopupPage : UIPopup3
{
    public const string Path = "Common/PopupPage", OwnHost = "orvenhal.example";

    const string TextKey = "lbl_text";

    public static void ShowNews() => Show(Localization.Get("UI_Option_News")!, Localization.Get("Page_news")!);

    public static void ShowPage(string title, Uri address)
    {
        var name = address.AbsolutePath.Replace("/stage/", "/", StringComparison.Ordinal).Replace('/', '_').Replace('-', '_');
        if (!Localization.Has("Page" + name))
        {
            Toast.Say("UIsystemMsgNotFindGuideInfo");
            return;
        }
        var figures = name.Contains("chances") || name.EndsWith("probability") ? UIResources.Load<TextAsset>("pages/Page" + name) : null;
        Show(title, Localization.Get("Page" + name) + (figures == null ? "" : "\n" + Word().Replace(figures.Text, WordOf)));
    }

    public static void Show(string title, string text)
    {
        var popup = UIManager.Instance.ShowUI<PopupPage>(Path);
        if (popup == null)
            return;
        popup.SetLabel("lbl_title", title);
        popup.SetLabel(TextKey, text);
        popup.GetUIEventObjectMust<ScrollView>("scroll_text").ResetPosition();
    }

    public override void Refresh() { }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_close")
            UIManager.Instance.DeleteUI(ID);
    }

    protected override void OnInit() => IsCanBackBtn = true;

    static string WordOf(Match word) =>
        (int.TryParse(word.Groups[1].Value, out var stat) ? CharacterUtil.GetStatName((eStat)stat) : Localization.Get(word.Groups[1].Value)?.Replace("{0}", "N")) ?? "";

    /// <summary>The key of a text, or the number of a stat.</summary>
    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex Word();
}
