/*
 * Turns the results of guild commands into toasts and updates of the window. Results that need
 * only a toast about a person or level are shown directly, changed texts redraw the info page, and
 * leaving or dissolving the guild closes the window.
 */
using VYRShareLib;

namespace VYRClient;

// Shows the results of guild commands.
public partial class WindowGuildManage
{
    /// <summary>
    /// The static methods here use no window state, so they can be called while no window exists.
    /// </summary>
    public static void MasterDelegate(string? name) => Toast.Say("UIGuildMsgManagerPromoted", name);
    public static void LevelUp(int level) => Toast.Say("UIGuildMsgLevelUp", level);
    public static void Invite(string? name) => Toast.Say("UIGuildMsgSentInviteMsg2", name);
    public static void Banish(string? name) => Toast.Say("UIGuildMsgOutcasted", name);
    public static void InviteCancel(string? name) => Toast.Say("UIGuildMsgInvitationCanceled1", name);

    /// <summary>Shows a toast about an accepted applicant. If the applicant is the player, also hides <see cref="WindowGuildJoin"/>.</summary>
    public static void PermitJoin(string? name, string? guildName)
    {
        // The same result reaches other players too; they see who joined, while the applicant sees
        // the guild's name.
        if (name != ZonePlayer.Instance.PCName)
        {
            Toast.Say("UIGuildChattingMsgJoin1", name);
            return;
        }
        Toast.Say("UIGuildMsgApproved", guildName);
        UIManager.Hide<WindowGuildJoin>();
    }

    public void RejectJoin(string? name) => Toast.Say("UIGuildMsgMemberRejected", name);

    /// <summary>Shows a toast with a member's new position.</summary>
    public void Appoint(string? name, eGuildCommand command) => Toast.Say("UIGuildMsgAppointed", name, GuildUtil.GetGuildMemberPositionName(command switch
    {
        eGuildCommand.AppointViceMaster => eGuildMemberPosition.ViceMaster,
        eGuildCommand.AppointManager => eGuildMemberPosition.Manager,
        eGuildCommand.AppointMember => eGuildMemberPosition.Member,
        _ => eGuildMemberPosition.None,
    }));

    /// <summary>
    /// Ignores the passed text and redraws from Guilds.MyGuild, so the guild must already hold the
    /// new notice. The same is true of Introduce.
    /// </summary>
    public void Notice(string? notice) => RefreshGuildInfo();
    public void Introduce(string? introduce) => RefreshGuildInfo();
    public void Secession(string? guildName) => CloseWith("UIGuildMsgQuit", guildName);
    public void Dissolution(string? guildName) => CloseWith("UIGuildMsgDismentled", guildName);

    static void CloseWith(string toastKey, string? guildName)
    {
        Toast.Say(toastKey, guildName);
        PopupTopbar.Close<WindowGuildManage>();
    }
}
