using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Moves and shrinks its object on a narrow screen.</summary>
public sealed class NarrowScreenLayout : Component
{
    const float BelowWidth = 1700;

    /// <summary>Screen width, in canvas units, below which the layout applies.</summary>
    public float Below = BelowWidth;

    public float Scale = 1;

    /// <summary>Space on the left and right of a label, in canvas units before scaling.</summary>
    public float Margin = 20;

    public Vector2 Offset;

    /// <summary>Maximum width of the object's sprites and labels, in canvas units before scaling; 0 for no limit.</summary>
    public float Widest;

    readonly List<(Widget Part, float Width)> _tooWide = [];
    Vector3? _home;

    /// <summary>Whether the screen is too narrow for quests, banners and the drawer side by side.</summary>
    public static bool IsNarrow => UIRoot.VisibleSize.X < BelowWidth;

    /// <summary>Changes the offset that applies on narrow screens.</summary>
    public void MoveTo(Vector2 offset)
    {
        Offset = offset;
        Place();
    }

    protected override void OnStart()
    {
        _home = Transform.LocalPosition;
        var hasWidthLimit = Widest > 0;
        if (hasWidthLimit)
        {
            var wide = Object.AllInChildren<Widget>(inactiveToo: true).Where(part => part is (Sprite or Label) && part.Width > WidthLimitOf(part));
            _tooWide.AddRange(wide.Select(static part => (part, part.Width)));
        }
        Place();
    }

    protected override void OnEnabled()
    {
        Screen.Resized += Place;
        Place();
    }

    protected override void OnDisabled() => Screen.Resized -= Place;

    void Place()
    {
        if (_home is not { } home)
            return;
        var isNarrow = UIRoot.VisibleSize.X < Below;
        Transform.LocalPosition = isNarrow ? home + new Vector3(Offset, 0) : home;
        Transform.LocalScale = new Vector3(isNarrow ? Scale : 1);
        foreach (var (part, width) in _tooWide)
            part.SetSize(isNarrow ? WidthLimitOf(part) : width, part.Height);
    }

    /// <summary>Returns the maximum width of a sprite or label. Labels get a margin on each side.</summary>
    float WidthLimitOf(Widget part) => part is Label ? Widest - 2 * Margin : Widest;
}
