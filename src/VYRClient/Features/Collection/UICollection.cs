using VYRShareLib;

namespace VYRClient;

/// <summary>A list of the collection book.</summary>
public abstract class UICollection : UISubPanel
{
    /// <summary>A row of the table with the player's state of it.</summary>
    public class CollectionUnitData
    {
        public CollectionData Data = null!;
        public int collectionId, current;

        /// <summary>The enchant group of an item collection.</summary>
        public int groupId;

        public bool complited;

        /// <summary>Nothing is left to do: the reward is taken, or it was a bonus, which needs no claim.</summary>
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
            rewardComplited = collection?.IsGetRewardCompleteState() == true || (complited && hasStat);
        }
    }

    protected readonly List<CollectionUnitData> _collectionList = [];

    /// <summary>The grade or area at each place of the sub-categories.</summary>
    protected List<int> _categorySortingOrder = [];

    /// <summary>Claimable entries lead, then come open ones, then finished ones.</summary>
    public static int CompareFunc(CollectionUnitData a, CollectionUnitData b) =>
        (!a.IsClaimable, a.rewardComplited, a.collectionId).CompareTo((!b.IsClaimable, b.rewardComplited, b.collectionId));

    public virtual void RefreshCollectCounting(Collection collection) { }

    public virtual void SetCategory(int category, int position) { }

    protected int KeyAt(int position) => _categorySortingOrder.ElementAtOrDefault(position < _categorySortingOrder.Count ? position : 0);

    protected CollectionUnitData? FindEntry(Collection collection) => _collectionList.Find(entry => entry.collectionId == collection.collectionId);
}
