using VYRShareLib;

namespace VYRClient;

public partial class CollectionManager
{
    public void ProcessPacket_Info(SC_CollectionInfo recv)
    {
        var knownBefore = collectionList.Select(entry => entry.collectionId).ToHashSet();
        Merge(recv.collectionList);
        var incompleteNow = recv.collectionList.Where(entry => !entry.IsComplete()).Select(entry => entry.collectionId).ToHashSet();
        // Stops counting progress for collections that are complete or no longer listed.
        foreach (var entry in collectionList.Where(entry => knownBefore.Contains(entry.collectionId) && !incompleteNow.Contains(entry.collectionId)))
            ZonePlayer.OwnRules?.collectionEvents?.UnsubscribeEvent(entry);
        RebuildCompleted(recv.collectionList);
        ShowChanges(recv.collectionList);
    }

    public void ProcessPacket_Reward(SC_CollectionReward recv)
    {
        if (!PacketHandler.Succeeded(recv))
            return;
        if (recv.collection is { } collection)
        {
            SetCollectionData(collection);
            AddIfCompleted(collection);
            if (UIManager.Find<Windowcollection>() is { } window)
            {
                window.OnCollectionRefresh(collection);
                window.CheckAlramList(collection);
            }
        }
        Toast.Say("MSG_Success_Get_CollectionReward");
        RemoveAlarm(recv.collectionId, AlarmManager.eAlarmType.CollectionBook);
    }

    /// <summary>Updates collections with data from the server. Does not add their bonuses to the character's current stats.</summary>
    public void ProcessPacket_Notify(SC_CollectionNotify recv)
    {
        Merge(recv.collections);
        recv.collections.ForEach(AddIfCompleted);
        ShowChanges(recv.collections);
    }

    /// <summary>Adds or updates collections, and subscribes incomplete ones to events. Keeps existing objects, because events refer to them.</summary>
    void Merge(List<Collection> received)
    {
        foreach (var record in received)
        {
            if (GetCollection(record.collectionId) is not { } held)
            {
                Add(record);
                continue;
            }
            var wasComplete = held.IsComplete();
            held.Copy(record);
            // The client adds this alarm when it completes the collection, but the server may grant no reward.
            if (held.IsGetRewardCompleteState())
                RemoveAlarm(held.collectionId, AlarmManager.eAlarmType.CollectionBook);
            if (!wasComplete)
                AlarmIfClaimable(held);
        }
        if (ZonePlayer.OwnRules?.collectionEvents is not { } events)
            return;
        foreach (var entry in collectionList)
        {
            if (!entry.IsComplete() && !events.IsRegist(entry.collectionId))
                events.Subscribe(entry);
        }
    }

    static void ShowChanges(List<Collection> received)
    {
        if (UIManager.Find<Windowcollection>() is not { } window)
            return;
        window.CheckAlramList(received);
        window.Refresh();
    }
}
