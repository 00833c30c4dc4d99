/*
 * Keeps the player's collections in two forms: collectionList holds the live objects, and
 * _dicComplitedCollection holds clones of the completed ones, grouped by tab. InitDatasByCategory
 * must run before collections arrive, because AddIfCompleted drops one whose tab has no list. When
 * a live collection raises OnRefresh, OnRefreshCollection files it as completed, adds its bonus to
 * the character and refreshes the open window. Server replies update the live objects in place
 * through Merge. Badges, completed counts and the stat total come from the clones, so a change
 * reaches them only through AddIfCompleted.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Manages the player's collection book: its entries, the completed ones of each tab, and their stat bonuses.</summary>
public partial class CollectionManager : iContents
{
    static readonly IReadOnlyList<AlarmManager.eAlarmType> alramTypes = [AlarmManager.eAlarmType.CollectionBook];

    readonly List<Collection> collectionList = [];
    /// <summary>
    /// Groups table rows, not progress, so a tab's size here is the total against which its
    /// completed count is shown.
    /// </summary>
    readonly Dictionary<eCollectionCategory, List<CollectionData>> _collectionByCategoryDict = [];
    /// <summary>
    /// Has a list for each category below Max from the start, even if nothing in it is completed.
    /// Holds one clone per collection id.
    /// </summary>
    readonly Dictionary<eCollectionCategory, List<Collection>> _dicComplitedCollection = new((int)eCollectionCategory.Max);

    public static CollectionManager instance => ContentsManager.Get<CollectionManager>(eContentsType.CollectionBook)!;

    public IReadOnlyDictionary<eCollectionCategory, List<CollectionData>> collectionByCategoryDict => _collectionByCategoryDict;
    public IReadOnlyDictionary<eCollectionCategory, List<Collection>> dicComplitedCollection => _dicComplitedCollection;

    public override void OnInstall() => InitDatasByCategory();

    public void OpenUI() => UIManager.Open<Windowcollection>();

    [PublicAPI] public List<Collection> GetCollectionList() => collectionList;

    /// <summary>
    /// Returns the live object itself, so a change to it is seen by its event subscribers too. Null
    /// means that the player has no entry for this id, which CollectionUnitData shows as zero
    /// progress.
    /// </summary>
    public Collection? GetCollection(int collectionId)
    {
        foreach (var collection in collectionList)
        {
            if (collection.collectionId == collectionId)
                return collection;
        }
        return null;
    }

    /// <param name="item">null for a monster</param>
    /// <returns>Max for an item that belongs to no category</returns>
    public eCollectionCategory GetCollectionCategory(ItemData? item) =>
        item is null ? eCollectionCategory.Monster
        : item.IsWeapon() ? eCollectionCategory.Weapon
        : item.IsArmor() ? eCollectionCategory.Armor
        : item.IsAccessory() ? eCollectionCategory.Accessary
        : item.IsCostume() ? eCollectionCategory.Costume
        : eCollectionCategory.Max;

    public int GetCurrentComplitedCount(eCollectionCategory category) => _dicComplitedCollection.GetValueOrDefault(category)?.Count ?? 0;

    public int GetMaxSummaryCount(eCollectionCategory category) => _collectionByCategoryDict.GetValueOrDefault(category)?.Count ?? 0;

    /// <summary>Returns the completed collections of a tab that have a reward to claim.</summary>
    public IEnumerable<CollectionData> GetClaimableRows(eCollectionCategory category) =>
        (_dicComplitedCollection.GetValueOrDefault(category) ?? []).Where(entry => entry.IsCompleteState())
            .Select(entry => entry.GetCollectionData()).OfType<CollectionData>().Where(row => row.rewardId > 0);

    /// <summary>Returns the item grades in a tab, in ascending order.</summary>
    public List<int> GetGrades(eCollectionCategory category) =>
        [.. (_collectionByCategoryDict.GetValueOrDefault(category) ?? []).Select(row => row.TargetItem)
            .OfType<ItemData>().Select(item => (int)item.itemRank).Distinct().Order()];

    /// <summary>Returns the ids of all areas with monsters in the collection table, in ascending order.</summary>
    public static List<int> GetAreas() => DataManager.Instance.loaderCollectionData?._monsterCollectionByAreaDict.Keys.Order().ToList() ?? [];

    /// <summary>
    /// Builds a new sum on each call from the completed lists of all tabs. As AddIfCompleted keeps
    /// one entry per id, no bonus is counted twice.
    /// </summary>
    public Stat GetCurrentCollectingStatus()
    {
        var sum = new Stat();
        foreach (var entry in _dicComplitedCollection.Values.SelectMany(entries => entries))
        {
            if (entry.GetCollectionData()?.Bonus is { } bonus)
                sum.AddStat(bonus.stat);
        }
        return sum;
    }

    public void ResetCollection(List<Collection>? collections)
    {
        // Detaches the handler before the list is cleared, because afterwards the old objects
        // can't be reached here and their events would still call this manager.
        foreach (var collection in collectionList)
            collection.OnRefresh -= OnRefreshCollection;
        collectionList.Clear();
        foreach (var type in alramTypes)
            RemoveAlarm(type);
        if (collections is null)
            return;
        collections.ForEach(Add);
        RebuildCompleted(collections);
    }

    public void Add(Collection? collection)
    {
        if (collection is null)
            return;
        // Rejects an id without a table row, because its tab, bonus and reward all come from that
        // row.
        if (collection.GetCollectionData() is null)
        {
            VYRLog.Warn("데이터가 없음. id:" + collection.collectionId);
            return;
        }
        // Subscribes only on the first insertion; a second subscription would run
        // OnRefreshCollection twice for one event and add the bonus twice.
        if (!collectionList.Contains(collection))
        {
            collection.OnRefresh += OnRefreshCollection;
            collectionList.Add(collection);
        }
        AlarmIfClaimable(collection);
    }

    [PublicAPI]
    public void Remove(Collection? collection)
    {
        if (collection is null)
            return;
        collectionList.Remove(collection);
        collection.OnRefresh -= OnRefreshCollection;
        foreach (var type in alramTypes)
            RemoveAlarm(collection.collectionId, type);
    }

    /// <summary>
    /// Uses the collection id as the key of the alarm, so that RemoveAlarm can delete the alarm of
    /// one collection and leave the others.
    /// </summary>
    public void AddAlarm(Collection collection, AlarmManager.eAlarmType type) => AlarmManager.instance.AddAlarm(new(type, collection.collectionId, count: 1, collection));
    public void RemoveAlarm(AlarmManager.eAlarmType type) => AlarmManager.instance.DeleteAlarm(type);
    public void RemoveAlarm(int collectionId, AlarmManager.eAlarmType type) => AlarmManager.instance.DeleteAlarm(type, collectionId);

    /// <summary>Counts an item towards collections, but not towards quests.</summary>
    public static void CountItem(Item item)
    {
        if (item.itemData is { } row)
            ZonePlayer.OwnRules?.collectionEvents?.OnItemGetEvent(item.itemId, (int)row.itemType, item.count);
    }

    /// <summary>
    /// Copies into the held object instead of replacing it, so that its subscriptions stay valid.
    /// Does nothing for an unknown id.
    /// </summary>
    public void SetCollectionData(Collection collection) => GetCollection(collection.collectionId)?.Copy(collection);

    /// <summary>Adds the bonus of a completed collection to the character's current stats, and shows a message.</summary>
    public void OnCompleteCollection(Collection collection)
    {
        if (!collection.IsCompleteState() || collection.GetCollectionData() is not { } row)
            return;
        AlarmIfClaimable(collection);
        var own = ZonePlayer.OwnCharacter;
        // A collection without a bonus stops here: it has its alarm by now, but changes no stats
        // and shows no toast.
        if (row.Bonus is not { } bonus || own == null)
            return;
        own.CalcStat(bonus.stat, updateEvent: true);
        // Updates the health bars with eStatEvent.All, because they ignore the eStatEvent.Stat that CalcStat raises.
        own.EventUpdateStat(eStatEvent.All);
        if (row.collectionType is eCollectionType.Item or eCollectionType.Monster)
            Toast.Say(row.collectionType == eCollectionType.Item ? "Collection_Item_Complete_MSG" : "Collection_Monster_Complete_MSG", row.TargetName, row.BonusText);
    }

    /// <summary>
    /// Needs both a completed state and a reward id above 0. A collection that only gives a stat
    /// bonus raises no alarm, as there is nothing to claim.
    /// </summary>
    void AlarmIfClaimable(Collection collection)
    {
        if (collection.IsCompleteState() && collection.GetCollectionData() is { rewardId: > 0 })
            AddAlarm(collection, AlarmManager.eAlarmType.CollectionBook);
    }

    void OnRefreshCollection(Collection collection)
    {
        // Files the collection before the window is refreshed, because GetClaimableRows reads the
        // completed lists to decide on badges.
        if (collection.IsComplete())
        {
            AddIfCompleted(collection);
            OnCompleteCollection(collection); // adds the bonus, and shows a message
        }
        SetCollectionData(collection);
        if (UIManager.Find<Windowcollection>() is { } window)
            window.OnCollectionRefresh(collection);
    }

    void InitDatasByCategory()
    {
        // TryAdd keeps lists that exist already, so a second run doesn't lose completed entries.
        // Max gets no list, and AddIfCompleted therefore ignores items that belong to no category.
        for (var category = eCollectionCategory.Monster; category < eCollectionCategory.Max; category++)
            _dicComplitedCollection.TryAdd(category, []);
        _collectionByCategoryDict.Clear();
        var rows = DataManager.Instance.loaderCollectionData?._collectionDataDict ?? [];
        foreach (var tab in rows.Values.Where(row => row.collectionId is not null).GroupBy(row => GetCollectionCategory(row.TargetItem)))
            _collectionByCategoryDict.Add(tab.Key, [.. tab]);
    }

    void RebuildCompleted(List<Collection> collections)
    {
        // Empties the lists but keeps them in the dictionary, because AddIfCompleted looks them up
        // and never creates one.
        foreach (var entries in _dicComplitedCollection.Values)
            entries.Clear();
        collections.ForEach(AddIfCompleted);
    }

    /// <summary>Adds a completed collection to the list of its tab, or updates it there.</summary>
    void AddIfCompleted(Collection collection)
    {
        if (!collection.IsComplete() || collection.GetCollectionData() is not { } row)
            return;
        // Checks for an item without a table row, because GetCollectionCategory would treat it as a monster.
        var isUnknownItem = row is { collectionType: eCollectionType.Item, TargetItem: null };
        if (isUnknownItem || !_dicComplitedCollection.TryGetValue(GetCollectionCategory(row.TargetItem), out var entries))
            return;
        // Copies into a known entry to keep ids unique. Adds a clone otherwise, so later progress
        // on the live object doesn't change the list until this method runs again.
        if (entries.Find(entry => entry.collectionId == collection.collectionId) is { } known)
            known.Copy(collection);
        else
            entries.Add(collection.Clone());
    }
}
