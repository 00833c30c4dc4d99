using System.Numerics;
using VYRShareLib;

namespace VYRClient;

// The manor battle: its two teams, the guardian and the result.
public partial class ManorManager
{
    const float StartPopupSeconds = 3;

    /// <summary>Teams of the battle in which the player's guild fights.</summary>
    readonly Dictionary<TeamID, BattleJoinGuildInfo> _myBattleJoinGuildInfoDic = [];
    /// <summary>Teams of the known battles, by manor id.</summary>
    readonly Dictionary<int, Dictionary<TeamID, BattleJoinGuildInfo>> _manorBattleJoinGuildInfoDic = [];
    int _joinedBattleManorID;
    /// <summary>Whether <see cref="OnBattleStart"/> shows the two guilds. Set by <see cref="OnBattleEnterTimeStartNotied"/>, and cleared by each zone entry.</summary>
    bool _isReservedBattleStartUI;

    /// <summary>Result of the last battle, to show again after a respawn.</summary>
    BattleResultInfo? _battleResultInfo;

    /// <summary>Raised by <see cref="UpdateManorGuardianTeamID"/>, before <see cref="manorGuardianOwnerTeamID"/> is set. Each zone entry removes the listeners.</summary>
    public event OnUpdateManorGuardianTeamIDDelegate? _onUpdateManorGuardianTeamIDEvent;

    public bool isInManorBattle { get; private set; }
    public TeamID manorGuardianOwnerTeamID { get; private set; } = TeamID.None;
    public ManorGuardianSpawnInfo manorGuardianSpawnInfo { get; private set; }

    public static void GetTeamKillDeathCount(TeamID teamID, List<ManorScrambleGuild>? guilds, out int killCount, out int deathCount)
    {
        var members = (guilds ?? []).Where(guild => (TeamID)guild.teamId == teamID).SelectMany(guild => guild.memberList ?? []).ToList();
        killCount = members.BoundedSum(member => member.killCount);
        deathCount = members.BoundedSum(member => member.deathCount);
    }

    public Dictionary<TeamID, BattleJoinGuildInfo>? GetBattleJoinGuildInfosOrNull(int manorID) => _manorBattleJoinGuildInfoDic.GetValueOrDefault(manorID);
    public bool IsBattleJoin(int manorID) => GetBattleJoinGuildInfosOrNull(manorID) is { } teams && MyTeamOf(teams) is not null;
    public TeamID GetMyTeamId() => MyTeamOf(_myBattleJoinGuildInfoDic) ?? TeamID.None;

    public void OnBattleEnterTimeStartNotied(int manorID, List<ManorScrambleGuild> guilds, SC_ZoneBattleNotify notice)
    {
        SetBattleEnterTimeStart(manorID);
        SetBattleJoinGuildInfos(manorID, guilds);
        _isReservedBattleStartUI = true;
        if (SceneLoader.Instance.mSceneType == eSceneType.Zone && IsManorZone(SceneLoader.Instance.enterZoneId))
        {
            // Runs the callback at once if the player's guild is known, otherwise after requesting it.
            DoActionAfterReceivedMyGuildInfo(() =>
            {
                if (!IsBattleJoin(manorID))
                    return;
                SetMyBattleJoinGuildInfos(guilds);
                ZoneManager.Instance.RefreshNamecardAllZCC();
            }, isUpdateMyGuildInfo: false);
        }
        ShowBattleStartRemainTimeHudUI(notice.endTime);
    }

    public void OnBattleStart(Manor manorInfo, TimeSpan remainTime, List<ManorScrambleGuild> guilds)
    {
        var manorID = manorInfo.manorId;
        // Grants the achievement even if the player's guild does not fight.
        PlatformManager.Instance.OnAchievementClear(ThirdPartySymbols._ACHIEVEMENT_EnterManor);
        SetBattleJoinGuildInfos(manorID, guilds);
        SetBattleEnterTimeStart(manorID);
        _isBattlePlayingDic[manorID] = true;
        // Shows the two guilds if eBattleNotify.ScrambleEnterStart has arrived in this zone.
        if (_isReservedBattleStartUI)
        {
            var popupId = UIManager.Instance.ShowUI(UIName.POPUP_MANOR_START, StartPopupSeconds);
            if (UIManager.GetUI(popupId) is PopupManorStart popup)
                popup.InitFrom(_manorBattleJoinGuildInfoDic[manorID]);
        }
        // Runs the callback at once if the player's guild is known, otherwise after requesting it.
        DoActionAfterReceivedMyGuildInfo(() =>
        {
            if (IsBattleJoin(manorID))
                JoinBattle(manorInfo, remainTime, guilds);
        }, isUpdateMyGuildInfo: false);
    }

    public void OnSyncBattleTime(int manorID, TimeSpan remainTime)
    {
        if (IsBattleJoin(manorID) && IsBattlePlaying(manorID))
            ShowHud().SetRemainTime(remainTime);
    }

    public void OnBattleUpdate(Manor manorInfo, List<ManorScrambleGuild> guilds)
    {
        var manorID = manorInfo.manorId;
        if (!IsBattleJoin(manorID) || !IsBattlePlaying(manorID))
            return;
        UpdateKillDeathBattleJoinGuildInfos(manorID, guilds);
        foreach (var guild in guilds.Where(guild => guild.manorTake))
            UpdateManorGuardianTeamID((TeamID)guild.teamId);
        if (UIManager.Shown<WidgetHudManor>() is { } hud)
            hud.UpdateBattleTeamInfos(manorID, GetMyTeamId(), manorGuardianOwnerTeamID);
    }

    public void OnBattleEnd(int manorID)
    {
        _isBattlePlayingDic[manorID] = false;
        if (!IsBattleJoin(manorID))
            return;
        LeaveTeams();
        HideHud();
        // Shows or hides the HUD's button to leave the manor.
        UpdateManorBattleZoneOutUI();
    }

    public void OnZoneMySpawn(TimeLimitZone? timeLimitZone)
    {
        if (Zones?.GetManorDataByZoneId(SceneLoader.Instance.enterZoneId) is not { } manor)
            return;
        if (IsBattlePlaying(manor.id) && _joinedBattleManorID != NullManorID)
        {
            // If timeLimitZone is null, the HUD shows 0 until the next OnSyncBattleTime.
            var remainTime = timeLimitZone is null ? TimeSpan.Zero : TimeSpan.FromSeconds(timeLimitZone.totalTime - timeLimitZone.processTime);
            ShowBattleHud(remainTime, isActiveBattleEndAlarm: false);
        }
        else if (!IsBattleEnterTime(manor.id))
        {
            // Changes the HUD's mode only outside a battle event, because the event's countdown must stay.
            ShowHud(WidgetHudManor.Mode.OwnerManor);
        }
    }

    /// <summary>Sets the teams of a manor's battle. Adds an empty entry to <paramref name="guilds"/> for a missing team.</summary>
    public void SetBattleJoinGuildInfos(int manorID, List<ManorScrambleGuild>? guilds)
    {
        _manorBattleJoinGuildInfoDic.TryAdd(manorID, []);
        FillTeams(_manorBattleJoinGuildInfoDic[manorID], guilds ?? [], onGuardianOwner: null);
    }

    public void SetMyBattleJoinGuildInfos(List<ManorScrambleGuild>? guilds) => FillTeams(_myBattleJoinGuildInfoDic, guilds ?? [], UpdateManorGuardianTeamID);

    public void UpdateKillDeathBattleJoinGuildInfos(int manorID, List<ManorScrambleGuild>? guilds)
    {
        if (guilds is null || GetBattleJoinGuildInfosOrNull(manorID) is not { } teams)
            return;
        foreach (var team in guilds.Select(guild => (TeamID)guild.teamId).Where(teams.ContainsKey))
        {
            GetTeamKillDeathCount(team, guilds, out var kills, out var deaths);
            teams[team] = teams[team] with { teamKillCount = kills, teamDeathCount = deaths };
        }
    }

    public void UpdateManorGuardianTeamID(TeamID ownerTeamID)
    {
        _onUpdateManorGuardianTeamIDEvent?.Invoke(ownerTeamID);
        manorGuardianOwnerTeamID = ownerTeamID;
    }

    public void OnSpawnManorGuardian(int charID, Vector3 position) => manorGuardianSpawnInfo = new(charID, position);
    public void OnDispawnManorGuardian(int charID) => manorGuardianSpawnInfo = default;

    /// <summary>Does nothing, because the guardian's new owner arrives with the next <see cref="OnBattleUpdate"/>.</summary>
    public void OnDidOccupateManorGuardian() { }

    public void OnBattleResult(int manorID, string? winGuildName, List<ManorScrambleGuild> scores)
    {
        var result = new BattleResultInfo(manorID, winGuildName, scores);
        _battleResultInfo = result;
        if (UIManager.Find<WidgetHudRadar>() is { } radar)
            radar.ClearAllManorScrambleBossDirectionMark();
        var hasWon = winGuildName is not null && winGuildName == MyGuild?.name;
        if (isInManorBattle)
            QuestManager.Instance.OnQuestTrigger(own => own.GetCharacterAi().questEvents?.OnManorBattle(isWin: hasWon));
        var showSeconds = (float)ZonePacketHandler.ManorAftermath.TotalSeconds;
        DoActionAfterReceivedMyGuildInfo(() => UIUtil.ShowResult(showSeconds, _ => ShowBattleResult(result)), isUpdateMyGuildInfo: true);
    }

    /// <summary>Shows the last battle's result again after each respawn of the player.</summary>
    public void OnRespawnInit()
    {
        if (_battleResultInfo is not null)
            ShowBattleResult(_battleResultInfo);
    }

    /// <summary>Shows a battle's result, with all members of the player's guild.</summary>
    public static void ShowBattleResult(BattleResultInfo info)
    {
        var popup = UIManager.Open<PopupManorResult>()!;
        popup.InitFrom(info.manorID);
        var guild = MyGuild;
        var guildId = (int)(guild?.id ?? 0);
        var scores = info.manorScrambleScore.Find(team => team.guildId == guildId)?.memberList ?? [];
        List<PopupManorResult.GuildMemberInfo> rows = [];
        if (guild is not null)
        {
            foreach (var (memberName, member) in GuildManager.instance.MyGuildMemberList)
            {
                if (memberName.Length > 0)
                    rows.Add(Describe(memberName, member, scores.FindLast(score => score.charName == memberName) ?? new()));
            }
        }
        var guildName = guild?.name ?? "";
        var hasWon = guildName.Length > 0 && guildName == info.winGuildName;
        popup.Set(hasWon, guildName, (int)(guild?.emblemId ?? 0), [.. rows.OrderByDescending(row => row.killCount)]);
    }

    static PopupManorResult.GuildMemberInfo Describe(string name, GuildMember member, MemberInfo score)
    {
        var position = GuildUtil.GetGuildMemberPositionName((eGuildMemberPosition)member.memberRank);
        return new(name == ZonePlayer.Instance.PCName, member.level, position, name, score.killCount, score.deathCount, member.characterId);
    }

    /// <summary>Leaves a manor's zone. Does nothing if the manor or its zone has no table row.</summary>
    public void ExitBattleZone(int manorID)
    {
        if (FindManorData(manorID) is not { } manor || DataManager.Instance.GetZoneSettingData(manor.zoneId) is null)
            return;
        Toast.Say("UIManor_LeaveManorMsg");
        ZoneUtil.SendZoneLeave(eZoneChangeType.None);
    }

    /// <summary>Returns the team of the player's guild, or null.</summary>
    static TeamID? MyTeamOf(Dictionary<TeamID, BattleJoinGuildInfo> teams)
    {
        foreach (var (id, team) in teams)
        {
            // Skips teams without a guild, whose guild id is 0.
            if (team.guildID != 0 && team.guildID == MyGuild?.id)
                return id;
        }
        return null;
    }

    /// <summary>Sets the guild of each team, and adds missing teams to <paramref name="guilds"/>.</summary>
    /// <param name="onGuardianOwner">receives the team that owns the guardian</param>
    static void FillTeams(Dictionary<TeamID, BattleJoinGuildInfo> teams, List<ManorScrambleGuild> guilds, Action<TeamID>? onGuardianOwner)
    {
        foreach (var team in (ReadOnlySpan<TeamID>)[TeamID.Blue, TeamID.Red])
        {
            if (!guilds.Exists(guild => (TeamID)guild.teamId == team))
                guilds.Add(new ManorScrambleGuild { teamId = (short)team });
        }
        teams.Clear();
        foreach (var guild in guilds)
        {
            var team = (TeamID)guild.teamId;
            // Skips further guilds of the same team.
            if (!string.IsNullOrEmpty(teams.GetValueOrDefault(team).guildName))
                continue;
            GetTeamKillDeathCount(team, guilds, out var kills, out var deaths);
            teams[team] = new(guild.guildName, (int)guild.guildId, guild.emblemId, guild.guildMasterName, kills, deaths);
            if (guild.manorTake)
                onGuardianOwner?.Invoke(team);
        }
    }

    void JoinBattle(Manor manorInfo, TimeSpan remainTime, List<ManorScrambleGuild> guilds)
    {
        isInManorBattle = true;
        _joinedBattleManorID = manorInfo.manorId;
        ClearManorDeliverGoodsInfo();
        UpdateManorOwnerGuildInfo(manorInfo.manorId, manorInfo);
        SetMyBattleJoinGuildInfos(guilds);
        ShowBattleHud(remainTime, isActiveBattleEndAlarm: true);
        UIManager.Hide<WidgetHudCurrency>(); // the HUD's list of teams needs the space
        Toast.Say("UIManor_ManorBattleStartMsg");
        ZoneManager.Instance.RefreshNamecardAllZCC();
        // Shows or hides the HUD's button to leave the manor.
        UpdateManorBattleZoneOutUI();
    }

    void ShowBattleHud(TimeSpan remainTime, bool isActiveBattleEndAlarm)
    {
        var hud = ShowHud(WidgetHudManor.Mode.ManorBattleRemainTime, isActiveBattleEndAlarm);
        hud.SetRemainTime(remainTime);
        hud.UpdateBattleTeamInfos(_joinedBattleManorID, GetMyTeamId(), manorGuardianOwnerTeamID);
    }

    void LeaveTeams()
    {
        isInManorBattle = false;
        _joinedBattleManorID = NullManorID;
        manorGuardianOwnerTeamID = TeamID.None;
        _myBattleJoinGuildInfoDic.Clear();
        _manorBattleJoinGuildInfoDic.Clear();
    }

    void ClearBattle()
    {
        LeaveTeams();
        manorGuardianSpawnInfo = default;
        _isReservedBattleStartUI = false;
        _onUpdateManorGuardianTeamIDEvent = null;
    }
}
