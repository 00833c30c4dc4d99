using Engine;

namespace VYRClient;

/// <summary>Lets the guild master choose which guilds are on the player's side.</summary>
public class UISiegeInfo_SettingSiege : SiegeTab
{
    const int Cards = 8;

    /// <summary>The side that is selected for each guild, by guild id: true for the player's side.</summary>
    readonly Dictionary<long, bool> _dicOurGuild = [];

    Grid _grid = null!;
    Button _btn_Apply = null!;
    List<CardUnionSiege> _lstUnionCard = [];

    /// <summary>Whether the selection differs from the current factions.</summary>
    bool _bSet;

    public override void InitUI(UIBase parents)
    {
        base.InitUI(parents);
        _grid = Child<Grid>("grid_alliance");
        _btn_Apply = Child<Button>("btn_applyalliance");
        _lstUnionCard = CardGrid.CreateHidden<CardUnionSiege>(_grid, Cards);
        var group = _lstUnionCard[0].GetToggleGroup();
        foreach (var (i, card) in _lstUnionCard.Index())
        {
            card.EventAlienceCheck = OnCheckAlience;
            // Gives each card its own group, because only one toggle of a group can be on.
            if (group > 0)
                card.SetToggleGroup(group + i);
        }
        Refresh();
    }

    public override void Refresh()
    {
        if (!Object.ActiveInHierarchy)
            return;
        _btn_Apply.Object.SetActive(false);
        _lstUnionCard.ForEach(card => card.Hide());
        Host.SetVisible("obj_settingsiegeon", SiegeManager.IsInSiegeArea);
        Host.SetVisible("obj_settingsiegeoff", !SiegeManager.IsInSiegeArea);
        var mine = Sieges.GetMyGuildID();
        var isEntered = GuildManager.instance.Member_Me is not null && Sieges.IsAttendSiegeGuild(mine);
        Host.SetVisible("obj_notentered", !isEntered);
        Host.SetVisible("obj_alone", false);
        if (!isEntered)
            return;
        _dicOurGuild.Clear();
        if (Sieges.GetAttendGuildList(Sieges.MyEnterCastleID) is not { } guilds)
            return;

        _btn_Apply.Object.SetActive(Sieges.IsGuildMaster);
        // Skips the player's own guild, which still counts toward the limit of Cards.
        foreach (var (guild, card) in guilds.Take(Cards).Where(guild => guild.guildID != mine).Zip(_lstUnionCard))
        {
            // DicGuildFactions contains the guilds on the player's side.
            var isOurs = Sieges.BattleInfo.DicGuildFactions.ContainsKey(guild.guildID);
            card.SetDataInfo(guild);
            card.SetAlience(isOurs);
            // Locks the toggles unless the player is a guild master and the battle is running.
            card.SetUILock(!Sieges.IsBesieged(Sieges.MyEnterCastleID) || !Sieges.IsGuildMaster);
            card.Show();
            _dicOurGuild[guild.guildID] = isOurs;
        }
        Host.SetVisible("obj_alone", _dicOurGuild.Count == 0);
        _dicOurGuild[mine] = true;
        CheckApplyButtonState();
        _grid.Reposition();
    }

    public override void OnEnableUI() => _grid.GetInParents<ScrollView>()!.ResetPosition();

    protected override void OnClick(string key)
    {
        if (key == "btn_applyalliance")
            SendAlience();
    }

    public void CheckApplyButtonState()
    {
        var hasChanges = _dicOurGuild.Any(static choice => !IsInForce(choice.Key, choice.Value));
        _bSet = hasChanges;
        UIUtil.SetButtonVisualState(_btn_Apply, hasChanges && Sieges.IsBesieged(Sieges.MyEnterCastleID));
    }

    static bool IsInForce(long guildId, bool isOurs)
    {
        var factions = isOurs ? Sieges.BattleInfo.DicGuildFactions : Sieges.BattleInfo.DicGuildEnemyFactions;
        return factions.ContainsKey(guildId);
    }

    /// <summary>Stores the side that the player has selected for a guild. <see cref="SendAlience"/> sends the selection.</summary>
    public void OnCheckAlience(long guildId, bool isOurs)
    {
        if (!_dicOurGuild.ContainsKey(guildId))
            return;
        _dicOurGuild[guildId] = isOurs;
        CheckApplyButtonState();
    }

    public void SendAlience()
    {
        var hasChanges = _bSet;
        if (hasChanges && Sieges.CanChangeFaction)
            ZonePacketHandler.Send_CS_SIEGE_FACTION_CHANGE(Sieges.MyEnterCastleID, _dicOurGuild);
    }
}
