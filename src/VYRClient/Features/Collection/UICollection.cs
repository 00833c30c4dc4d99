using VYRShareLib;

namespace VYRClient;

/// <summary>Base of the collection book's item list and monster list.</summary>
public abstract class UICollection : UISubPanel
{
    /// <summary>A row of the collection table with the player's progress.</summary>
    public class CollectionUnitData
    {
        public CollectionData Data = null!;
        public int collectionId, current;

        /// <summary>Enchant group, which all enchant levels of an item share; 0 if there is none.</summary>
        public int groupId;

        public bool complited;

        /// <summary>Whether the reward is claimed. Also true for a complete collection with a stat bonus, which needs no claim.</summary>
        public bool rewardComplited;

        public CollectionUnitData(CollectionData row) => Set(row);

        public bool hasReward => Data.rewardId > 0;
        public bool hasStat => Data.statusEffectId > 0;
        public bool IsClaimable => complited && !rewardComplited;
        public bool hasBadge => IsClaimable && hasReward;

        public void Set(CollectionData row) => Fill(row, CollectionManager.instance.GetCollection(row.id));

        public void Set(Collection? collection)
        {
            if (collection?.GetCollectionData() is { } row)
                Fill(row, collection);
        }

        [PublicAPI]
        public void Copy(CollectionUnitData other)
        {
            Data = other.Data;
            collectionId = other.collectionId;
            current = other.current;
            groupId = other.groupId;
            complited = other.complited;
            rewardComplited = other.rewardComplited;
        }

        void Fill(CollectionData row, Collection? collection)
        {
            Data = row;
            collectionId = row.id;
            groupId = row.TargetItem?.enchantGroup ?? 0;
            current = collection?.progressValue ?? 0;
            complited = collection?.IsCompleteState() == true;
            // Treats the stat bonus of a completed collection as claimed, because it needs no claim.
            rewardComplited = collection?.IsGetRewardCompleteState() == true || (complited && hasStat);
        }
    }

    protected readonly List<CollectionUnitData> _collectionList = [];

    /// <summary>Item grade or monster area of each button in the side menu.</summary>
    protected List<int> _categorySortingOrder = [];

    /// <summary>Orders claimable entries first, then incomplete ones, then finished ones.</summary>
    public static int CompareFunc(CollectionUnitData a, CollectionUnitData b) =>
        (!a.IsClaimable, a.rewardComplited, a.collectionId).CompareTo((!b.IsClaimable, b.rewardComplited, b.collectionId));

    public virtual void RefreshCollectCounting(Collection collection) { }

    public virtual void SetCategory(int category, int position) { }

    protected int KeyAt(int position) => _categorySortingOrder.ElementAtOrDefault(position < _categorySortingOrder.Count ? position : 0);

    protected CollectionUnitData? FindEntry(Collection collection) => _collectionList.Find(entry => entry.collectionId == collection.collectionId);
}
