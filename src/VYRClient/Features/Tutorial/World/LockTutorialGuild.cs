namespace VYRClient;

/// <summary>Tutorial for the list of guilds that can be joined. Guild members see their own guild instead.</summary>
public class LockTutorialGuild : TutorialUiBase
{
    const int GuildListScene = 3, FoundingScene = 4, ClosingScene = 5;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_BTN, "btn_dashboard");
        PointAt(scene: 2, UIName.WIDGET_MENU, "btn_guild");
        PointAt(GuildListScene, UIName.WINDOW_GUILD_JOIN, "centerPos_guildList");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1, 2, FoundingScene, ClosingScene]);
    }

    protected override void OnScene(Scene scene)
    {
        var number = NumberOf(scene);
        if (number == GuildListScene)
        {
            // Prepares the markers of the next two scenes.
            AttachMarkerWhenFound(FoundingScene, SlowPollSeconds, () => ChildOf(PopupMenuSide.GetCardMenuSide(tabIndex: 1), "btn_tab"));
            PointAt(ClosingScene, UIName.POPUP_TOPBAR, "btn_close");
        }
        // Guild members skip the scenes about joining or founding a guild.
        if (number is (GuildListScene or FoundingScene) && GuildManager.instance.IsJoinedGuild())
            GoNextScene();
    }
}
