/*
 * Carries a collection from counted events to completion. OnEvent filters by state and target,
 * AddProgressValue raises the count, and UpdateState compares it with the table row and calls
 * SetComplete when it suffices. Only SetModified raises OnRefresh; OnEvent calls it last, so
 * listeners see the final state, and code that uses the other methods directly must call it
 * itself.
 */
namespace VYRShareLib;

public partial class Collection
{
    public delegate void CollectionEventHandler(Collection collection);

    /// <summary>Raised on progress and on completion. Listeners tell them apart by <see cref="state"/>.</summary>
    public virtual event CollectionEventHandler? OnRefresh;

    public virtual void Copy(Collection source)
    {
        collectionId = source.collectionId;
        progressValue = source.progressValue;
        state = source.state;
        regDate = source.regDate;
        completeDate = source.completeDate;
    }

    /// <summary>Returns a copy without the event listeners.</summary>
    public virtual Collection Clone()
    {
        var clone = new Collection();
        clone.Copy(this);
        return clone;
    }

    public virtual bool IsOpen() => state != eCollectionState.Close;
    public virtual bool IsCompleteState() => state == eCollectionState.Complete;
    public virtual bool IsGetRewardCompleteState() => state == eCollectionState.GetRewardComplete;
    public virtual bool IsComplete() => IsCompleteState() || IsGetRewardCompleteState();

    public CollectionData? GetCollectionData() => DataManager.Instance.GetCollectionData(collectionId);

    public virtual void AddProgressValue(int amount)
    {
        // The sum is made as a long, so it stops at int.MaxValue instead of turning negative.
        progressValue = (int)Math.Min((long)progressValue + amount, int.MaxValue);
        UpdateState();
    }

    public virtual void UpdateState()
    {
        // Without a table row nothing completes. The present state is not checked here; OnEvent
        // keeps complete collections out beforehand.
        if (GetCollectionData() is { } row && progressValue >= row.completeValue)
            SetComplete(row.completeValue);
    }

    public virtual void SetComplete(int completeValue)
    {
        // Surplus progress is dropped: 12 of 10 becomes 10.
        progressValue = completeValue;
        state = eCollectionState.Complete;
        completeDate = new DateTime(RuleClock.Milliseconds() * TimeSpan.TicksPerMillisecond);
    }

    public virtual void SetModified() => OnRefresh?.Invoke(this);

    /// <summary>Counts an item that was gained or a monster that was defeated, in any area.</summary>
    public virtual void OnEvent(int targetId, int targetValue, int areaId)
    {
        // IsOpen is also true for complete collections, hence the second test.
        if (!IsOpen() || IsComplete())
            return;
        // In the table row, collectionId is the list of target ids, not the id of this collection.
        var targets = GetCollectionData()?.collectionId;
        if (targets == null || !targets.Contains(targetId))
            return;
        AddProgressValue(targetValue);
        SetModified();
    }
}
