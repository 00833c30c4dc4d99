using Engine;
using static VYRClient.ManorManager;

namespace VYRClient;

// Shows the blue and the red guild, and the ranking of delivered goods.
public partial class PopupManorManager
{
    const string LabelRank1GuildNameEventUIKey = "lbl_deliverInfo_rank1GuildName", LabelRank1DeliverValueEventUIKey = "lbl_deliverInfo_rank1DeliverValue",
        GroupRank1DeliverValueEventUIKey = "grp_deliverInfo_rank1DeliverValue";

    const string LabelRank2GuildNameEventUIKey = "lbl_deliverInfo_rank2GuildName", LabelRank2DeliverValueEventUIKey = "lbl_deliverInfo_rank2DeliverValue",
        GroupRank2DeliverValueEventUIKey = "grp_deliverInfo_rank2DeliverValue";

    const string LabelMyGuildNameEventUIKey = "lbl_deliverInfo_myGuildName", LabelMyGuildDeliverValueEventUIKey = "lbl_deliverInfo_myGuildDeliverValue",
        GroupMyGuildDeliverValueEventUIKey = "grp_deliverInfo_myGuildDeliverValue";

    static readonly RankingLine[] BestLines =
    [
        new(LabelRank1GuildNameEventUIKey, LabelRank1DeliverValueEventUIKey, GroupRank1DeliverValueEventUIKey),
        new(LabelRank2GuildNameEventUIKey, LabelRank2DeliverValueEventUIKey, GroupRank2DeliverValueEventUIKey),
    ];

    static readonly RankingLine MyLine = new(LabelMyGuildNameEventUIKey, LabelMyGuildDeliverValueEventUIKey, GroupMyGuildDeliverValueEventUIKey);

    readonly Dictionary<TeamID, BattleGuildInfo> _battleGuildInfoDic = new() { [TeamID.Blue] = new("blue"), [TeamID.Red] = new("red") };
    /// <summary>Whether the points for delivered goods are hidden; null until they were hidden or shown once.</summary>
    bool? _isBlind;
    BlindTimeFrame _blindTimeFrame;

    public void UpdateManorOwnerInfo()
    {
        var owner = Manors.GetManorOwnerGuildInfo(_manorID);
        ShowGuild(TeamID.Blue, "UIManor_PossessingGuild", owner.guildName, owner.guildMasterName, owner.guildEmblemID);
        SetVisible(BtnDeliverEventUIKey, !IsOwner);
        OnChangeMyManorEntryID(); // shows or hides the button to apply for the battle
        UpdateDeliverGoodsInfos();
    }

    public void UpdateDeliverGoodsInfos()
    {
        var infos = Manors.FindManorDeliverGoodsInfos(_manorID, isSortingByDeliverGoodsValue: true);
        foreach (var (rank, line) in BestLines.Index())
            line.Set(this, infos.ElementAtOrDefault(rank));
        // If the player's guild is listed twice, shows the entry with fewer points.
        MyLine.Set(this, infos.LastOrDefault(info => info.guildName == MyGuild?.name));
    }

    /// <summary>Shows the guilds that were selected for the battle.</summary>
    void ShowSelectedGuilds()
    {
        var ownerName = Manors.GetManorOwnerGuildInfo(_manorID).guildName;
        foreach (var (team, guild) in Manors.GetBattleJoinGuildInfosOrNull(_manorID) ?? [])
        {
            var replacesOwner = team == TeamID.Blue && !string.IsNullOrEmpty(guild.guildName) && guild.guildName != ownerName;
            if (team == TeamID.Red || replacesOwner)
                ShowGuild(team, "UIManor_SelectGuild", guild.guildName, guild.guildMasterName, (int)guild.emblemID);
        }
    }

    void ShowGuild(TeamID team, string positionKey, string? guildName, string? guildMasterName, int emblemID)
    {
        var panel = _battleGuildInfoDic[team];
        panel.Set(Localization.Get(positionKey), guildName, guildMasterName, emblemID);
        panel.UpdateUI(this);
    }

    void UpdateShowBlindTime(bool isBlind)
    {
        if (_isBlind != isBlind)
            ShowBlindTime(isBlind);
    }

    void ShowBlindTime(bool isBlind)
    {
        _isBlind = isBlind;
        foreach (var line in BestLines.Append(MyLine))
            SetVisible(line.ValueGroupKey, !isBlind);
        _blindTimeFrame.Show(isBlind);
    }

    sealed record RankingLine(string NameKey, string ValueKey, string ValueGroupKey)
    {
        public void Set(UIBase parent, ManorDeliverGoodsInfo info)
        {
            parent.SetLabel(NameKey, info.guildName is null ? "" : $"[ {info.guildName} ]");
            parent.SetLabel(ValueKey, info.guildName is null ? "" : ((long)info.deliverGoodsValue).ToStringCurrency());
        }
    }

    sealed class BattleGuildInfo(string teamIDString)
    {
        string? _guildPosition, _guildName, _guildMasterName;
        int _guildEmblemID;

        public void Set(string? guildPosition, string? guildName, string? guildMasterName, int guildEmblemID)
        {
            _guildPosition = guildPosition;
            _guildName = guildName;
            _guildMasterName = guildMasterName;
            _guildEmblemID = guildEmblemID;
        }

        public void UpdateUI(UIBase parent)
        {
            parent.SetLabel($"battleGuildInfo_guildPosition_{teamIDString}", _guildPosition);
            parent.SetLabel($"battleGuildInfo_guildName_{teamIDString}", Localization.Format("UI_Manor_Info_GuildName", _guildName));
            parent.SetLabel($"battleGuildInfo_guildMasterName_{teamIDString}", Localization.Format("UI_Manor_Info_GuildMasterName", _guildMasterName));
            parent.ShowEmblem($"battleGuildInfo_guildEmblem_{teamIDString}", _guildEmblemID);
        }
    }

    readonly struct BlindTimeFrame(UIBase rootUI)
    {
        const string GroupEventUIKey = "grp_blindTime", LabelMinuteEventUIKey = "lbl_blindTime_minute", LabelSecondEventUIKey = "lbl_blindTime_second";

        public void Reset() => Show(isShow: false);
        public void Show(bool isShow) => rootUI.SetVisible(GroupEventUIKey, isShow);

        public void SetBlindTime(TimeSpan remaining)
        {
            rootUI.SetLabel(LabelMinuteEventUIKey, $"{remaining.Hours * 60 + remaining.Minutes}");
            rootUI.SetLabel(LabelSecondEventUIKey, $"{remaining.Seconds}");
        }
    }
}
