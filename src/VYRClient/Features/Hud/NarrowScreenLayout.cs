using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Moves its object on screens that are too narrow for its usual place, and makes it smaller or less wide.</summary>
public sealed class NarrowScreenLayout : Component
{
    const float BelowWidth = 1700;

    /// <summary>From this width on the object stays in its usual place.</summary>
    public float Below = BelowWidth;

    public float Scale = 1;

    /// <summary>On both sides of a text.</summary>
    public float Margin = 20;

    public Vector2 Offset;

    /// <summary>Pictures and texts in it take no more than this; 0 leaves them as they are.</summary>
    public float Widest;

    readonly List<(Widget Part, float Width)> _tooWide = [];
    Vector3? _home;

    /// <summary>Quests, banners and the drawer have no room beside each other.</summary>
    public static bool IsNarrow => UIRoot.VisibleSize.X < BelowWidth;

    /// <summary>On narrow screens, from now on.</summary>
    public void MoveTo(Vector2 offset)
    {
        Offset = offset;
        Place();
    }

    protected override void OnStart()
    {
        _home = Transform.LocalPosition;
        if (Widest > 0)
        {
            var wide = Object.AllInChildren<Widget>(inactiveToo: true).Where(part => part is Sprite or Label && part.Width > Widest - 2 * Margin);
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
        {
            var limit = part is Label ? Widest - 2 * Margin : Widest;
            part.SetSize(isNarrow ? Math.Min(width, limit) : width, part.Height);
        }
    }
}
