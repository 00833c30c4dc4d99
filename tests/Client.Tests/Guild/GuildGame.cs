/*
 * Gives guild tests the steps they share on top of the running game: entering as a hero, opening a
 * guild page, typing and confirming. The steps act through named screen objects, as a player
 * would, and then run frames so that the windows can follow. EnterAs comes first, because the
 * other steps need a hero in the zone.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Opens and operates the guild windows, in English.</summary>
public abstract class GuildGame : ZoneGame
{
    protected const int Gold = 1, Contribution = 5, Horn = 14;

    protected static GuildManager Guilds => GuildManager.instance;
    protected static WindowGuildManage Manage => UIManager.Find<WindowGuildManage>()!;

    protected void EnterAs(short level = 12)
    {
        Localization.Language = "English";
        Enter(new Hero { Level = level });
    }

    /// <summary>Presses a button of the menu, and opens the menu first if it is closed.</summary>
    protected void OpenFromMenu(string button)
    {
        if (ScreenQuery.Objects("WidgetMenu/" + button).Count == 0)
            Click("btn_dashboard");
        Click("WidgetMenu/" + button);
        Frames(4);
    }

    protected void OpenPage(WindowGuildManage.eGuildManageTab page)
    {
        if (!UIManager.IsShown<WindowGuildManage>())
            OpenFromMenu("btn_guild");
        // A click is needed only for another tab; the number is padded, as in CardMenuSide03.
        if (Manage.selectedGuildTab != page)
            Click($"CardMenuSide{(int)page:D2}");
    }

    protected void Confirm()
    {
        Click("btn_ok2");
        Frames(8);
    }

    protected static void Write(string path, string text) => Assert.Single(ScreenQuery.Objects(path)).GetComponent<InputField>()!.Value = text;

    /// <summary>
    /// Four frames make a second, and a rest below 0.25 s is dropped: 4.5 gives 18 frames.
    /// </summary>
    protected void PassSeconds(float seconds) => Frames((int)(seconds * 4), 0.25f);

    protected List<CS_GuildCommand> Commands(eGuildCommand command) => Sent<CS_GuildCommand>().FindAll(sent => sent.command == command);
}
