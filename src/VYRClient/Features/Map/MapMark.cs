using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A card on the map of a zone, reused through a pool.</summary>
public abstract class MapMark : UICard
{
    /// <summary>Drawing depth of a mark with priority 0. High enough to draw the mark above the map.</summary>
    const int FirstDepth = 2200;
    /// <summary>Number of drawing depths for each priority. One icon must not use more.</summary>
    const int DepthsOfAMark = 40;

    /// <summary>World position of the mark. After each zoom, the map moves the mark back to it.</summary>
    public Vector3 originalWorldPosition;

    public static T Take<T>(Stack<T> pool, Transform parent, Func<Transform, T?> create) where T : MapMark
    {
        if (!pool.TryPop(out var mark))
            return create(parent)!;
        mark.PopPool(parent);
        return mark;
    }

    public static void Park<T>(T mark, Stack<T> pool) where T : MapMark
    {
        if (mark == null)
            return;
        mark.PushPool(); // only resets and hides it
        pool.Push(mark);
    }

    public void SetPriority(int priority)
    {
        RevertDepths();
        SetDepthOffset(FirstDepth + priority * DepthsOfAMark);
    }

    public override void PopPool(Transform? parent)
    {
        SetUIParent(parent);
        Show();
    }

    public override void PushPool()
    {
        // Calls OnInit to reset the card, so that it can be reused.
        OnInit();
        Hide();
    }

    protected override void OnInit() => EventSelect = null;

    protected static T? Create<T>(string path, Transform parent) where T : MapMark
    {
        var mark = UIManager.Instance.CreateUI<T>(path);
        if (mark == null)
            return null;
        CardGrid.ShowExisting(mark, parent.Object);
        mark.SetPriority(0);
        return mark;
    }
}
