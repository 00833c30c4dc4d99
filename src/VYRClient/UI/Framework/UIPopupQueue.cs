using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Shows queued popups one after the other. Never shows those of type <see cref="ePopupQueueType.EnterVillage"/>.</summary>
public class UIPopupQueue : SingletonComponent<UIPopupQueue>
{
    public enum ePopupQueueType { Immediately, EnterVillage, EnterZone }

    public readonly record struct stPopupQueueItem(ePopupQueueType queueType, UIBase? uiBase);

    const float CheckSeconds = 2;

    readonly List<stPopupQueueItem> popItemList = [];
    stPopupQueueItem lastItem;
    Coroutine? coUpdateUIList;

    public void Push(ePopupQueueType type, UIBase? ui)
    {
        if (ui != null)
            Push(new stPopupQueueItem(type, ui));
    }

    /// <summary>Adds an item, unless the queue already contains it.</summary>
    public void Push(stPopupQueueItem item)
    {
        if (popItemList.Contains(item))
            return;
        // Skips destroyed popups, which are equal to null.
        if (item.uiBase != null)
            popItemList.Add(item);
        UpdateUIPopupQueue();
    }

    /// <summary>Shows and removes the first popup whose type is not <see cref="ePopupQueueType.EnterVillage"/>.</summary>
    public stPopupQueueItem Pop()
    {
        var index = popItemList.FindIndex(item => item.queueType is ePopupQueueType.Immediately or ePopupQueueType.EnterZone);
        if (index < 0)
        {
            lastItem = default;
            return default;
        }
        var item = popItemList[index];
        popItemList.RemoveAt(index);
        lastItem = item;
        if (item.uiBase != null)
            item.uiBase.Show();
        return item;
    }

    public void ClearQueue()
    {
        coUpdateUIList?.Stop();
        coUpdateUIList = null;
        popItemList.Clear();
        lastItem = default;
    }

    public void UpdateUIPopupQueue()
    {
        coUpdateUIList?.Stop();
        coUpdateUIList = Object.ActiveInHierarchy ? StartCoroutine(CoUpdate()) : null;
    }

    protected override void Dispose(bool disposing) => ClearQueue();

    IEnumerator CoUpdate()
    {
        while (popItemList.Count > 0)
        {
            if (lastItem.uiBase == null || !lastItem.uiBase.Object.ActiveInHierarchy)
                Pop();
            yield return Waiters.Seconds(CheckSeconds);
        }
        // Forgets the last popup, so that the next popup opens at once, even if the last one is still open.
        lastItem = default;
    }
}
