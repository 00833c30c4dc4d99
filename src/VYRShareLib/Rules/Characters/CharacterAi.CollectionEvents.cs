/*
 * Passes item and hunt events of a character to the entries of its collection book. Subscribe
 * checks an entry, records it by id and adds its OnEvent to the delegate for its complete type.
 * The event methods look up that delegate and invoke it; a type without subscribers does nothing.
 */
namespace VYRShareLib;

public partial class CharacterAi
{
    /// <summary>Null for characters whose actions do not count towards collections.</summary>
    public CollectionEvents? collectionEvents { get; private set; }

    /// <summary>Counts events of the character towards the entries of its collection book.</summary>
    public class CollectionEvents
    {
        delegate void _OnEvent(int targetId, int targetValue, int areaId);

        /// <summary>Subscribed entries by id. They stay until <see cref="Clear"/>, also after <see cref="UnsubscribeEvent"/>.</summary>
        readonly Dictionary<int, Collection> _collectionDic = [];
        readonly Dictionary<eCollectionCompleteType, _OnEvent?> _eventDic = [];

        public void Subscribe(Collection collection)
        {
            // A closed entry is refused before its id is recorded, so it can be subscribed later
            // once it is open. A repeated id keeps the first entry and adds no second handler.
            if (!collection.IsOpen())
                VYRLog.Warn("Closed Collection Error in CollectionEvents.Subscribe() -> Collection Id : " + collection.collectionId);
            else if (!_collectionDic.TryAdd(collection.collectionId, collection))
                VYRLog.Warn("Collection Repeat Subscribe Error in CollectionEvents.Subscribe() -> Collection Id : " + collection.collectionId);
            else
                SubscribeEvent(collection);
        }

        /// <summary>
        /// Does not look at _collectionDic, so calling it twice for one entry makes that entry
        /// receive each event twice.
        /// </summary>
        public void SubscribeEvent(Collection collection)
        {
            // Adding to a null delegate gives the handler itself, so the first entry of a type
            // needs no special case.
            if (collection.GetCollectionData() is { } row)
                _eventDic[row.completeType] = _eventDic.GetValueOrDefault(row.completeType) + collection.OnEvent;
        }

        public void UnsubscribeEvent(Collection collection)
        {
            // The indexer throws for a missing key, hence the check. Removing the last handler
            // leaves null under the key, which the event methods skip.
            if (collection.GetCollectionData() is { } row && _eventDic.ContainsKey(row.completeType))
                _eventDic[row.completeType] -= collection.OnEvent;
        }

        public bool IsRegist(int id) => _collectionDic.ContainsKey(id);

        public void OnItemGetEvent(int itemId, int itemType, long count)
        {
            // The delegate takes an int, so larger counts are capped: 3,000,000,000 arrives as
            // 2,147,483,647 instead of wrapping to a negative number.
            if (count > 0)
                _eventDic.GetValueOrDefault(eCollectionCompleteType.GetItem)?.Invoke(itemId, (int)Math.Min(count, int.MaxValue), areaId: 0);
        }

        public void OnHuntEvent(int huntedCharId, int huntedRace, int count, int level, int mobGrade, int parantAreaId) =>
            _eventDic.GetValueOrDefault(eCollectionCompleteType.KillMonster)?.Invoke(huntedCharId, count, parantAreaId);

        public void Clear()
        {
            _eventDic.Clear();
            _collectionDic.Clear();
        }
    }
}
