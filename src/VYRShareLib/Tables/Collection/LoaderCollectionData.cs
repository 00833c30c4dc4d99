/*
 * Loads the collection book from one JSON file or from a table file, and indexes it for lookup.
 * Read fills the collections, their locations and the index from target to collections. For a
 * table file, the locations pass through _locationSerialized, because the multi map has no Index
 * of its own. ConnectCommon then derives the maps by grade and area from the collections, so it
 * needs the rows, and also the item table, to which TargetItem turns.
 */
namespace VYRShareLib;

/// <summary>Holds the collection book.</summary>
[TableRecord]
public partial class LoaderCollectionData : BaseLoader
{
    const string FileName = "CollectionData.json";

    /// <summary>
    /// Groups by locationID, since several rows may share one. It starts empty instead of null, so
    /// lookups work before anything is loaded.
    /// </summary>
    MultiMap<CollectionLocateInfo> _collectionLocationMap = new();

    /// <summary>Ids of the collections that contain an item or monster, by its id. Filled only from JSON sources, not from table files.</summary>
    readonly Dictionary<eCollectionCompleteType, Dictionary<int, List<int>>> _targetMap = [];

    /// <summary>Item collections by the grade of their first item.</summary>
    [JsonIgnore] public readonly Dictionary<eItemGrade, List<CollectionData>> _itemCollectionByGradeDict = [];

    /// <summary>
    /// Monster collections by their subType. Derived data like the map above, so it stays out of
    /// JSON and ConnectCommon rebuilds it.
    /// </summary>
    [JsonIgnore] public readonly Dictionary<int, List<CollectionData>> _monsterCollectionByAreaDict = [];

    [Index(0)] public virtual Dictionary<int, CollectionData>? _collectionDataDict { get; set; }
    /// <summary>
    /// Only carries the locations to and from a table file. OnMultiMapDeserialize drops it after
    /// converting it.
    /// </summary>
    [Index(1)] public virtual Dictionary<int, List<CollectionLocateInfo>>? _locationSerialized { get; set; }

    /// <summary>
    /// Empty while no rows are loaded, which spares the loops below a null check.
    /// </summary>
    IEnumerable<CollectionData> Collections => _collectionDataDict?.Values ?? Enumerable.Empty<CollectionData>();

    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/" + FileName;
        _collectionDataDict = GetDataMap(file, nameof(CollectionData), (CollectionData row) => row.id);
        _collectionLocationMap = ConvertToMultiMap(GetDataGroups(file, "locationInfo", (CollectionLocateInfo row) => row.locationID));
        foreach (var collection in Collections)
        {
            var targetIds = collection.collectionId; // ids of items or monsters
            if (targetIds == null)
                continue;
            if (!_targetMap.TryGetValue(collection.completeType, out var targets))
            {
                targets = [];
                _targetMap.Add(collection.completeType, targets);
            }
            // A target can belong to several collections: if 5 and 9 both list item 100, key 100
            // leads to both ids.
            foreach (var targetId in targetIds)
                AddTo(targets, targetId, collection.id);
        }
    }

    public override void OnMultiMapSerialize()
    {
        base.OnMultiMapSerialize();
        _locationSerialized = _collectionLocationMap.GetMapDict();
    }

    public override void OnMultiMapDeserialize()
    {
        base.OnMultiMapDeserialize();
        _collectionLocationMap = ConvertToMultiMap(_locationSerialized);
        _locationSerialized = null;
    }

    public override void ConnectCommon()
    {
        base.ConnectCommon();
        // Emptied first, or linking a second time would list each collection twice.
        _itemCollectionByGradeDict.Clear();
        _monsterCollectionByAreaDict.Clear();
        foreach (var collection in Collections)
        {
            if (collection.collectionId == null)
                continue;
            // Only the first item decides the grade: with items of rank 3 and 5, in this order,
            // the collection goes under 3. If that item is unknown, the collection is in neither
            // map.
            if (collection.collectionType == eCollectionType.Monster)
                AddTo(_monsterCollectionByAreaDict, collection.subType, collection); // subType is the area
            else if (collection.TargetItem is { } item)
                AddTo(_itemCollectionByGradeDict, (eItemGrade)item.itemRank, collection);
        }
    }

    /// <summary>Reports only the first collection whose status effect is missing or empty.</summary>
    public override void Check()
    {
        base.Check();
        foreach (var collection in Collections.Where(row => row.statusEffectId >= 1))
        {
            var effect = GetStatusEffect_inner(collection.statusEffectId);
            // The pattern fails for a null effect, a null unitList and an empty one, so all three
            // reach the error below.
            if (effect is { unitList.Count: > 0 })
                continue;
            var fault = effect == null ? "Not Found statusEffect" : "statusEffectUnit Empty";
            AddErrorMessage(FileName, $"LoaderCollectionData.Check() [{collection.id}] ==>  {fault} ,id = {collection.statusEffectId})");
            return;
        }
    }

    public CollectionData? GetCollectionData(int id) => _collectionDataDict?.GetValueOrDefault(id);

    /// <summary>
    /// Asks ContainsKey first, because the indexer of a MultiMap adds an empty group for an unknown
    /// id.
    /// </summary>
    public List<CollectionLocateInfo>? GetCollectionLocateInfo(int id) => _collectionLocationMap.ContainsKey(id) ? _collectionLocationMap[id] : null;

    /// <summary>
    /// Null if no collection wants the target, or if the index has nothing for this kind of action.
    /// </summary>
    public List<int>? GetTargetCollectionIdList(eCollectionCompleteType completeType, int collectTargetId) =>
        _targetMap.GetValueOrDefault(completeType)?.GetValueOrDefault(collectTargetId);
}
