using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Shows popups one after the other, each when the one before it is gone.</summary>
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

    /// <summary>An item that waits already keeps its place.</summary>
    public void Push(stPopupQueueItem item)
    {
        if (popItemList.Contains(item))
            return;
        if (item.uiBase != null)
            popItemList.Add(item);
        UpdateUIPopupQueue();
    }

    /// <summary>Shows the first popup that may be shown now. What waits for the village stays.</summary>
    public stPopupQueueItem Pop()
    {
        var at = popItemList.FindIndex(item => item.queueType is ePopupQueueType.Immediately or ePopupQueueType.EnterZone);
        if (at < 0)
        {
            lastItem = default;
            return default;
        }
        var item = popItemList[at];
        popItemList.RemoveAt(at);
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
        lastItem = default;
    }
}
