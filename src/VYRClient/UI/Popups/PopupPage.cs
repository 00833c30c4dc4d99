using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows website pages in the game. The text of "/guide/pet" has the key "Page_guide_pet".</summary>
public sealed partial class PopupPage : UIPopup3
{
    public const string Path = "Common/PopupPage", OwnHost = "orvenhal.example";

    const string TextKey = "lbl_text";
    const float HeaderHeight = 72, TextMargins = 72, MinTextHeight = 120;

    /// <summary>Difference between the window's height in the template and its current height, in canvas units.</summary>
    float _heightSaved;

    /// <param name="titleKey">text key of the title, the same as on the clicked button</param>
    public static void ShowNews(string titleKey) => Show(Localization.Get(titleKey)!, Localization.Get("Page_news")!);

    public static void ShowPage(string title, Uri address)
    {
        // Removes "/stage/" from the address, because "/stage/events" is the same page as "/events".
        var name = address.AbsolutePath.Replace("/stage/", "/", StringComparison.Ordinal).Replace('/', '_').Replace('-', '_');
        if (!Localization.Has("Page" + name))
        {
            Toast.Say("UIsystemMsgNotFindGuideInfo");
            return;
        }
        var text = Localization.Get("Page" + name)!;
        var hasChances = name.Contains("chances") || name.EndsWith("probability");
        var chances = hasChances ? UIResources.Load<TextAsset>("pages/Page" + name) : null;
        if (chances != null)
            text += "\n" + Placeholder().Replace(chances.Text, TextOf);
        Show(title, text);
    }

    public static void Show(string title, string text)
    {
        var popup = UIManager.Instance.ShowUI<PopupPage>(Path);
        if (popup == null)
            return;
        popup.SetLabel("lbl_title", title);
        popup.SetLabel(TextKey, text);
        popup.FitText();
        popup.GetUIEventObjectMust<ScrollView>("scroll_text").ResetPosition();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_close")
            UIManager.Instance.DeleteUI(ID);
    }

    protected override void OnInit() => IsCanBackBtn = true;

    /// <summary>Fits the window's height to the text.</summary>
    void FitText()
    {
        var frame = GetUIEventObjectMust<Widget>("obj_frame");
        var view = GetUIEventObjectMust<Panel>("scroll_text");
        var text = GetUIEventObjectMust<Label>(TextKey);
        var fullHeight = frame.Height + _heightSaved;
        var height = Math.Min(fullHeight, HeaderHeight + TextMargins + Math.Max(MinTextHeight, text.Height));
        var change = frame.Height - height;
        _heightSaved = fullHeight - height;
        frame.SetSize(frame.Width, height);
        view.ClipSize -= new Vector2(0, change);
        // Moves the header by half of the height's change, because the window stays centred.
        GetUIEventObjectMust<Widget>("obj_head").Transform.LocalPosition -= new Vector3(0, change / 2, 0);
        text.Transform.LocalPosition -= new Vector3(0, change / 2, 0);
    }

    /// <summary>Returns the text that replaces a placeholder, in the current language.</summary>
    static string TextOf(Match placeholder)
    {
        var key = placeholder.Groups[1].Value;
        if (int.TryParse(key, out var stat))
            return CharacterUtil.GetStatName((eStat)stat) ?? "";
        // Shows "N" in place of a number: "Attack +{0}" becomes "Attack +N".
        return Localization.Get(key)?.Replace("{0}", "N") ?? "";
    }

    /// <summary>Matches a placeholder: the key of a text, or the number of a stat, in braces.</summary>
    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex Placeholder();
}
