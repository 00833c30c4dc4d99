/*
 * Keeps the allied and hostile guilds of the player's guild, and the cooldowns of alliance
 * requests. Server events reach UpdateGuildRelationship with the full list of relations. It merges
 * them into the two lists, rebuilds the id sets from these, and refreshes name cards and the guild
 * window if something differs. The id sets answer the lookups, so whoever changes a list must
 * update its set as well. Cooldown entries are made when a request is sent, and go when it is
 * answered or has expired.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// Allied and hostile guilds. The server sends both lists in full after each change.
public partial class GuildManager
{
    public const float CooltimeSecondForAllianceRequest = 20;

    readonly List<GuildInfo> _allianceGuildInfos = [];
    readonly List<HostileGuildInfo> _hostileGuildInfos = [];
    /// <summary>
    /// The first two sets mirror the lists for quick lookups. The temporary ones are buffers that
    /// are cleared and filled again on each use.
    /// </summary>
    readonly HashSet<long> _allianceGuildIDs = [], _hostileGuildIDs = [], _tempGuildIDs = [], _tempDiffGuildIDs = [];
    readonly HashSet<long> _diffAllianceGuildIDForUpdateGuildRelationship = [], _diffHostileGuildIDForUpdateGuildRelationship = [];
    /// <summary>
    /// Maps a guild's id to the Clock.Time at which its cooldown ends.
    /// </summary>
    readonly Dictionary<long, float> _allianceRequestCooltimeDic = [];

    /// <summary>
    /// Gives 0 while the constants are missing, so a check such as count &lt; maximum then refuses.
    /// </summary>
    public static int MaxAllianceGuildCount => UITables.Constants?.maxGuildAllianceCount ?? 0;
    public static int MaxHostileGuildCount => UITables.Constants?.maxGuildHostileCount ?? 0;

    public List<GuildInfo> allianceGuildInfos => _allianceGuildInfos;
    public List<HostileGuildInfo> hostileGuildInfos => _hostileGuildInfos;
    public HashSet<long> hostileGuildIDs => _hostileGuildIDs;
    /// <summary>Ids of the allied guilds. Null in a manor battle, where alliances do not apply.</summary>
    public HashSet<long>? dynamicAllianceGuildIDs => ManorManager.instance.IsBattleEnterTimeCurrentZone() ? null : _allianceGuildIDs;

    [PublicAPI]
    public static void SetDummyAllianceGuildInfos(int minCount) =>
        FillWithDummies(instance._allianceGuildInfos, minCount, MaxAllianceGuildCount, static guild => new GuildInfo(guild));

    [PublicAPI]
    public static void SetDummyHostileGuildInfos(int minCount) =>
        FillWithDummies(instance._hostileGuildInfos, minCount, MaxHostileGuildCount, static guild => new HostileGuildInfo(guild) { memo = "memo" });

    public static GuildRelation? GetGuildRelationFrom(List<GuildRelation>? guildRelations, long guildID, eGuildRelationType relationType) =>
        guildRelations?.Find(to => to.relationType == (short)relationType && to.targetGuildId == guildID);

    public bool IsAllianceGuild(long guildID) => _allianceGuildIDs.Contains(guildID);
    public bool IsHostileGuild(long guildID) => _hostileGuildIDs.Contains(guildID);

    /// <summary>
    /// Tests only whether an entry exists, not its end time. An expired cooldown therefore counts
    /// until the sweep removes it.
    /// </summary>
    public bool IsCooltimeForAllianceRequest(long guildID) => _allianceRequestCooltimeDic.ContainsKey(guildID);
    /// <summary>
    /// A request at time 100 is stored with the end 120. A repeated call restarts the cooldown.
    /// </summary>
    public void StartCooltimeForAllianceRequest(long guildID) => _allianceRequestCooltimeDic[guildID] = Clock.Time + CooltimeSecondForAllianceRequest;
    public void EndCooltimeForAllianceRequest(long guildID) => _allianceRequestCooltimeDic.Remove(guildID);

    /// <summary>Returns the ids of added guilds if <paramref name="isAddCheckMode"/> is true, otherwise of removed guilds. The next call overwrites the set.</summary>
    [PublicAPI]
    public HashSet<long> GetDiffGuildID(eGuildRelationType relationType, bool isAddCheckMode, List<GuildRelation>? guildRelations)
    {
        _tempDiffGuildIDs.Clear();
        if (relationType is not (eGuildRelationType.Alliance or eGuildRelationType.Hostile))
            return _tempDiffGuildIDs;
        // The known ids are those of the last update. Call this before UpdateGuildRelationship,
        // because afterwards both sides are equal and the difference is empty.
        var known = relationType == eGuildRelationType.Alliance ? _allianceGuildIDs : _hostileGuildIDs;
        var current = (guildRelations ?? []).Where(to => to.relationType == (short)relationType).Select(to => to.targetGuildId);
        // With known ids 1 and 2 and current ids 2 and 3, the add mode gives 3 and the other mode
        // gives 1.
        _tempDiffGuildIDs.UnionWith(isAddCheckMode ? current.Except(known) : known.Except(current));
        return _tempDiffGuildIDs;
    }

    public void UpdateGuildRelationship(List<GuildRelation>? guildRelations)
    {
        // Null counts as an empty list, so the merges below remove all stored guilds.
        guildRelations ??= [];
        // Memos are filtered in the received objects before the merge. Filtering later would
        // compare raw text with stored filtered text, and could report a change each time.
        foreach (var to in guildRelations.Where(to => to.relationType == (short)eGuildRelationType.Hostile))
            to.memo = TextParser.PreventColorMessage(to.memo);
        // Updates the stored guilds, and collects the ids of those that differ.
        Merge(guildRelations, eGuildRelationType.Alliance, _allianceGuildInfos, _diffAllianceGuildIDForUpdateGuildRelationship, static to => new GuildInfo(to));
        Merge(guildRelations, eGuildRelationType.Hostile, _hostileGuildInfos, _diffHostileGuildIDForUpdateGuildRelationship, static to => new HostileGuildInfo(to));
        // The id sets must follow the merged lists before the window below is refreshed, because
        // its cards and labels use both.
        UpdateAllianceGuildIDs();
        UpdateHostileGuildIDs();

        // A separate set joins the two results, so a guild that moved from one list to the other
        // is refreshed once.
        _tempGuildIDs.Clear();
        _tempGuildIDs.UnionWith(_diffAllianceGuildIDForUpdateGuildRelationship);
        _tempGuildIDs.UnionWith(_diffHostileGuildIDForUpdateGuildRelationship);
        // An identical list from the server causes no redraw.
        if (_tempGuildIDs.Count > 0)
        {
            RefreshInfoChangedGuildUserNamecard(_tempGuildIDs);
            if (UIManager.Shown<WindowGuildManage>() is { } window)
                window.OnUpdateAllianceOrHostileGuild();
        }
        // The rest matters only if the player's guild owns the siege. Its allies are then copied
        // as new objects, so the siege manager does not share entries with this list.
        if (myGuild is null || !SiegeManager.instance.IsSiegeOwnerGuild(myGuild.id))
            return;
        SiegeManager.instance.OwnerGuildRelations.Clear();
        SiegeManager.instance.OwnerGuildRelations.AddRange(_allianceGuildInfos.Select(ally => new GuildInfo(ally)));
    }

    public void OnGuildRelationUpdate(List<GuildRelation> guildRelations) => UpdateGuildRelationship(guildRelations);

    public void OnAddMyAllianceGuild(GuildRelation addedGuildRelation, List<GuildRelation> newestGuildRelations)
    {
        // The request has been answered, so its cooldown must no longer block commands to this
        // guild.
        EndCooltimeForAllianceRequest(addedGuildRelation.targetGuildId);
        UpdateAndNotify("UI_Guild_Relation_Alliance_Success_message", addedGuildRelation, newestGuildRelations);
    }

    public void OnAddMyHostileGuild(GuildRelation addedGuildRelation, List<GuildRelation> newestGuildRelations) =>
        UpdateAndNotify("UI_Guild_Relation_Hostility_we_message", addedGuildRelation, newestGuildRelations);

    public void OnRemoveMyAllianceGuild(GuildRelation removedGuildRelation, List<GuildRelation> newestGuildRelations) =>
        UpdateAndNotify("UI_Guild_Relation_Alliance_Cancel_message", removedGuildRelation, newestGuildRelations);

    public void OnRemoveMyHostileGuild(GuildRelation removedGuildRelation, List<GuildRelation> newestGuildRelations) =>
        UpdateAndNotify("UI_Guild_Relation_Hostility_Cancel_message", removedGuildRelation, newestGuildRelations);

    /// <summary>
    /// Shows a message only. The stored hostile guilds are those that the player's own guild has
    /// declared.
    /// </summary>
    public void OnMyGuildAddedByHostileFrom(string? whoGuildName) =>
        RefreshGuildMessageQueue(Localization.Format("UI_Guild_Relation_Hostility_you_message", whoGuildName));

    public void OnMyGuildRemovedByHostileGuildFrom(string? whoGuildName) =>
        RefreshGuildMessageQueue(Localization.Format("UI_Guild_Relation_Hostility_you_cancel_message", whoGuildName));

    public void OnRejectedMyAllianceRequest(long rejectedGuildID, string? rejectedGuildName)
    {
        // The player may send a new request, or declare hostility, without waiting for the rest of
        // the 20 seconds.
        EndCooltimeForAllianceRequest(rejectedGuildID);
        Toast.Say("UI_Guild_Relation_Alliance_faile_message", rejectedGuildName);
    }

    public void OnReceiveRequestAllianceGuild(GuildInfo fromGuildInfo)
    {
        // Whether the player cannot answer now, for example during a trade or a tutorial.
        var isBusy = PopupAllianceRequest.IsAutoRejectOtherUIState();
        // A second request is refused at once, because Set would overwrite the guild that the open
        // popup is asking about.
        if (isBusy || UI.IsShowAboutGuildAllianceRequestingUIs())
            ZonePacketHandler.SendGuildCommandAllianceAsk(fromGuildInfo.guildID, fromGuildInfo.name, isAccept: false);
        else if (UIManager.Open<PopupAllianceRequest>() is { } popup)
            popup.Set(fromGuildInfo.guildID, fromGuildInfo.name, fromGuildInfo.guildMasterName, fromGuildInfo.guildLevel);
    }

    /// <summary>
    /// The list and its ids are cleared together, or IsAllianceGuild would still find the removed
    /// guilds.
    /// </summary>
    public void ClearAllianceGuildInfos()
    {
        _allianceGuildInfos.Clear();
        _allianceGuildIDs.Clear();
    }

    public void ClearHostileGuildInfos()
    {
        _hostileGuildInfos.Clear();
        _hostileGuildIDs.Clear();
    }

    public void UpdateAllianceGuildIDs() => CopyIds(_allianceGuildInfos, _allianceGuildIDs);
    public void UpdateHostileGuildIDs() => CopyIds(_hostileGuildInfos, _hostileGuildIDs);

    public void UpdateRelationshipGuldIDsForTest()
    {
        UpdateAllianceGuildIDs();
        UpdateHostileGuildIDs();
    }

    /// <param name="changed">receives the ids of the guilds that were added, changed or removed</param>
    static void Merge<T>(List<GuildRelation> relations, eGuildRelationType type, List<T> kept, HashSet<long> changed, Func<GuildRelation, T> make) where T : GuildInfo
    {
        // Starts with all known guilds. The loop then removes those that are unchanged.
        CopyIds(kept, changed);
        // Example: guilds 1 and 2 are known, and the server sends 2 unchanged and 3 as new. The
        // changed set starts as 1 and 2, loses 2 and gains 3. It ends as 1 and 3.
        foreach (var to in relations.Where(to => to.relationType == (short)type))
        {
            UpdateRelationGuildInfo(kept, make(to), out var isNewOrUpdated);
            if (isNewOrUpdated)
                changed.Add(to.targetGuildId);
            else
                changed.Remove(to.targetGuildId);
        }
        // Drops the guilds that the server no longer lists, such as guild 1 in the example. Their
        // ids are still in the changed set from the start.
        kept.RemoveAll(guild => GetGuildRelationFrom(relations, guild.guildID, type) is null);
    }

    static void UpdateRelationGuildInfo<T>(List<T> guildInfos, T guildInfo, out bool isNewOrUpdated) where T : GuildInfo
    {
        var index = guildInfos.FindIndex(guild => guild.guildID == guildInfo.guildID);
        // A missing guild has index -1. The first test then ends the expression before the list is
        // read at that index.
        isNewOrUpdated = index < 0 || !guildInfos[index].IsEqual(guildInfo);
        if (index < 0)
            guildInfos.Add(guildInfo);
        else if (isNewOrUpdated)
            guildInfos[index] = guildInfo;
    }

    /// <summary>
    /// Takes the list of hostile guilds too, because IEnumerable is covariant and HostileGuildInfo
    /// is passed as GuildInfo.
    /// </summary>
    static void CopyIds(IEnumerable<GuildInfo> guilds, HashSet<long> ids)
    {
        ids.Clear();
        ids.UnionWith(guilds.Select(guild => guild.guildID));
    }

    static void FillWithDummies<T>(List<T> guilds, int minCount, int maxCount, Func<GuildSimple, T> make)
    {
        var random = ThreadSafeRandom.Instance;
        guilds.Clear();
        // The upper bound of Next is exclusive: a minimum of 2 and a maximum of 5 give 2 to 4
        // guilds. Math.Max keeps the bounds in order if the maximum is smaller, and the count is
        // then the minimum.
        guilds.AddRange(Enumerable.Range(1, random.Next(minCount, Math.Max(minCount, maxCount))).Select(n => make(new GuildSimple
        {
            id = n, name = $"DummyGuild_{n:00}", masterName = $"Master_{n:00}", memberCount = random.Next(1, 20), level = random.Next(1, 10), emblemId = random.Next(1, 10),
        })));
        // Without this the lookups by id would not find the dummies.
        instance.UpdateRelationshipGuldIDsForTest();
    }

    /// <summary>
    /// The single relation only supplies the name for the message. The stored data comes from the
    /// full list, and is up to date before the message appears.
    /// </summary>
    void UpdateAndNotify(string textKey, GuildRelation changed, List<GuildRelation> all)
    {
        UpdateGuildRelationship(all);
        RefreshGuildMessageQueue(Localization.Format(textKey, changed.targetGuildName));
    }

    /// <summary>Removes expired cooldowns of alliance requests. Always returns false, so that it runs again a second later.</summary>
    bool SweepCooltimes()
    {
        // Loop without a copy, because a Dictionary allows removing entries during the loop.
        foreach (var (guildID, end) in _allianceRequestCooltimeDic)
        {
            // An entry with the end 120 goes at the first sweep after 120, so a cooldown can last
            // slightly longer than 20 seconds.
            if (end < Clock.Time)
                EndCooltimeForAllianceRequest(guildID);
        }
        return false;
    }
}
