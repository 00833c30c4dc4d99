using Engine;
using static VYRClient.ManorManager;

namespace VYRClient;

// The panels of the two teams, and a map that is never shown.
public partial class WidgetHudManor
{
    readonly struct BattleInfoFrame(WidgetHudManor parent)
    {
        const string GroupUIEventKey = "group_battleInfo";

        readonly Dictionary<TeamID, TeamInfoUI> teamInfoUIDic = new() { [TeamID.Blue] = new(parent, "blue"), [TeamID.Red] = new(parent, "red") };

        public void Show(bool isShown)
        {
            parent.SetVisible(GroupUIEventKey, isShown);
            if (isShown)
                Reset();
        }

        public void Reset()
        {
            foreach (var team in teamInfoUIDic.Values)
                team.Reset();
        }

        public void UpdateBattleTeamInfos(Dictionary<TeamID, BattleJoinGuildInfo> teams, TeamID imagoOwner)
        {
            foreach (var (id, guild) in teams)
            {
                if (!teamInfoUIDic.TryGetValue(id, out var team))
                    continue;
                team.SetGuildInfo(guild.guildName);
                team.SetImagoOwner(id == imagoOwner);
                SetCounts(id, guild.teamKillCount, guild.teamDeathCount);
            }
        }

        public void SetCounts(TeamID id, int kills, int deaths)
        {
            if (!teamInfoUIDic.TryGetValue(id, out var team))
                return;
            team.SetKillCount(kills);
            team.SetDeathCount(deaths);
        }
    }

    /// <summary>A team's panel. In the UI keys, "imago" is the manor's guardian.</summary>
    readonly struct TeamInfoUI(WidgetHudManor parent, string teamString)
    {
        public void SetGuildInfo(string? name) => parent.SetLabel($"teamInfo_guildName_{teamString}", name);
        public void SetImagoOwner(bool isOwner) => parent.SetVisible($"teamInfo_imagoImg_{teamString}", isOwner);
        public void ShowKillDeathInfo(bool isShown) => parent.SetVisible($"teamInfo_grp_killCount_{teamString}", isShown);
        public void SetKillCount(int count) => parent.SetLabel($"teamInfo_killCount_kill_{teamString}", $"{count}{Localization.Get("UIManor_Kill")}");
        public void SetDeathCount(int count) => parent.SetLabel($"teamInfo_killCount_death_{teamString}", $"{count}{Localization.Get("UIManor_Death")}");

        public void Reset()
        {
            SetGuildInfo("");
            // Hides the icon that marks the team as owner of the manor's guardian, the imago.
            SetImagoOwner(isOwner: false);
            // The kill and death counts are never shown.
            ShowKillDeathInfo(isShown: false);
            SetKillCount(0);
            SetDeathCount(0);
        }
    }

    readonly struct ManorMapUI(WidgetHudManor parent)
    {
        public const string GroupUIEventKey = "group_manorMap";

        static readonly Dictionary<TeamID, string> TeamImagoUIKeyDic = new() { [TeamID.Blue] = "imago_blue", [TeamID.Red] = "imago_red" };

        public void Show(bool isShown) => parent.SetVisible(GroupUIEventKey, isShown);

        public void SetTeam(TeamID holder)
        {
            foreach (var (team, key) in TeamImagoUIKeyDic)
                parent.SetVisible(key, team == holder);
        }
    }
}
