namespace VYRClient;

/// <summary>Tutorial for the list of guilds that can be joined. Members see their own guild instead.</summary>
public class LockTutorialGuild : TutorialUiBase
{
    const int GuildListScene = 3, JoiningScene = 4;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_BTN, "btn_dashboard");
        PointAt(scene: 2, UIName.WIDGET_MENU, "btn_guild");
        PointAt(scene: 3, UIName.WINDOW_GUILD_JOIN, "centerPos_guildList");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1, 2, 4, 5]);
    }

    protected override void OnScene(Scene scene)
    {
        var number = NumberOf(scene);
        if (number == GuildListScene)
        {
            AttachMarkerWhenFound(JoiningScene, SlowPollSeconds, () => ChildOf(PopupMenuSide.GetCardMenuSide(tabIndex: 1), "btn_tab"));
            PointAt(scene: 5, UIName.POPUP_TOPBAR, "btn_close");
        }
        // Members skip the scenes about joining or founding a guild.
        if (number is (GuildListScene or JoiningScene) && GuildManager.instance.IsJoinedGuild())
            GoNextScene();
    }
}
