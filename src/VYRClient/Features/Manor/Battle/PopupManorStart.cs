/*
 * Writes the guild name, master name and emblem of each team into the labels of its colour.
 * InitFrom fills them once after the popup opens, and a click on rect_click closes it early.
 */
using static VYRClient.ManorManager;

namespace VYRClient;

/// <summary>Shows the two guilds of a manor battle for a few seconds.</summary>
public class PopupManorStart : UIPopup1
{
    static readonly Dictionary<TeamID, TeamInfoFrame> TeamInfoFrames = new() { [TeamID.Blue] = new("blue"), [TeamID.Red] = new("red") };

    public void InitFrom(Dictionary<TeamID, BattleJoinGuildInfo> battleJoinGuildInfos)
    {
        foreach (var (team, guild) in battleJoinGuildInfos)
        {
            // A team other than Blue or Red has no labels here and is skipped.
            if (TeamInfoFrames.TryGetValue(team, out var frame))
                frame.Set(this, guild.guildName, guild.guildMasterName, (int)guild.emblemID);
        }
    }

    public void OnBtnClose() => UIManager.Instance.DeleteUI(ID);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "rect_click")
            OnBtnClose();
    }

    /// <summary>
    /// The string completes the UI keys, so "blue" gives teamInfo_guildName_blue. It must match the
    /// names in the layout.
    /// </summary>
    readonly struct TeamInfoFrame(string teamIDString)
    {
        public void Set(UIBase parent, string? guildName, string? guildMasterName, int guildEmblemID)
        {
            parent.SetLabel($"teamInfo_guildName_{teamIDString}", guildName);
            parent.SetLabel($"teamInfo_guildMasterName_{teamIDString}", guildMasterName);
            parent.ShowEmblem($"teamInfo_guildEmblem_{teamIDString}", guildEmblemID);
        }
    }
}
