/*
 * Switches the language while HUD, chat and world names are open, then collects labels that still
 * hold Korean text. Left must be empty after both changes, one made directly through WindowOption
 * and one by clicks in its window.
 */
using System.Text.RegularExpressions;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Changes the language in the options while HUD and world stay open.</summary>
public sealed partial class HudLanguageTests : HudGame
{
    const int Elsewhere = 10100;

    /// <summary>Labels that are still Korean. Chat lines do not count, because they keep their language.</summary>
    internal static string[] Left =>
        [.. ScreenQuery.Labels("").Where(static label => label.Name is not ("lbl_chat" or "lbl_text") && Hangul().IsMatch(label.GetComponent<Label>()!.Text.Replace("한국어", "")))
            .Select(static label => $"{Proofreader.PathOf(label.Transform)}: {label.GetComponent<Label>()!.Text}")];

    [Fact]
    public void The_open_HUD_and_names_in_the_world_adapt_to_a_new_language()
    {
        Enter(new Hero { Level = 31, Prepare = static saved => saved.Quests = [new Quest { questId = Elsewhere }] });
        Meet(Slime, 0, 8);
        ZonePlayer.Instance.Pick(Meet(ActBoss, 0, 14), isAuto: false, isInteraction: false);
        Click("btn_pageUp");
        UIManager.Open<WidgetHudChatExpand>();
        Seconds(3, 0.1f);
        WindowOption.SetLanguage("中文");
        Seconds(2, 0.1f);
        Assert.Empty(Left);
        Click("btn_rena");
        Assert.True(UIManager.IsShown<PopupHudRena>());

        // Going back to Korean gives the second change something to translate, this time with the
        // option window itself open.
        WindowOption.SetLanguage("한국어");
        UIManager.Open<WindowOption>();
        Frames(2);
        Click("btn_zone_tab7");
        Click("btn_language_2");
        Frames(2);
        Assert.Empty(Left);
    }

    /// <summary>
    /// A match takes two Hangul syllables in a row, so a lone one does not count as left over.
    /// </summary>
    [GeneratedRegex("[가-힣]{2}")]
    private static partial Regex Hangul();
}
