using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>
/// Lifts a notice as far as the HUD's plates and the notices above it leave room: further down it lies on the faces of those who fight.
/// Once it is read it rises no more, and only steps down for what comes above it.
/// </summary>
public sealed class HighestPlace : Component, ILateFrame
{
    /// <summary>In units from the screen's top: below the target's plate and the player's money.</summary>
    const float Highest = 144;

    /// <summary>So far it steps down where a plate lies right on its place, as a siege's crown does.</summary>
    const float DeepestStep = 80;

    const float Gap = 8, SecondsToRise = 0.2f;

    /// <summary>The ground of a notice fades towards its sides: what lies there is still seen.</summary>
    const float Middle = 0.7f;

    static readonly List<HighestPlace> Shown = [];
    static readonly List<Sprite> Sprites = [];

    Widget _own = null!;
    float _lift, _shownAt;

    /// <summary>Its centre stays while it swells or shrinks.</summary>
    float Top => (1 - Transform.Position.Y) / 2 * UIRoot.VisibleSize.Y - _own.Height / 2;

    /// <summary>Where its template has it.</summary>
    float Home => Top + _lift;

    protected override void OnWake() => _own = GetComponent<Widget>()!;

    protected override void OnEnabled()
    {
        Shown.Add(this);
        _shownAt = Clock.Time;
    }

    protected override void OnDisabled() => Shown.Remove(this);

    /// <summary>Each frame: what comes up in the same moment would else be covered until the next look.</summary>
    void ILateFrame.LateFrame()
    {
        float lift = Home - FindFree();
        if (lift < -DeepestStep)
            lift = 0;
        if (lift == _lift || lift > _lift && Clock.Time > _shownAt + SecondsToRise)
            return;
        Transform.LocalPosition += new Vector3(0, lift - _lift, 0);
        _lift = lift;
    }

    static bool IsInNotice(Sprite sprite)
    {
        foreach (var notice in Shown)
        {
            if (sprite.Transform.IsUnder(notice.Transform))
                return true;
        }
        return false;
    }

    float FindFree()
    {
        float free = Highest, home = Home;
        foreach (var other in Shown)
        {
            if (other.Home < home - Gap)
                free = Math.Max(free, other.Top + other._own.Height + Gap);
        }
        if (UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Widget) is not { } hud || Object.GetInChildren<Sprite>() is not { } ground)
            return free;
        var place = UIManager.AreaOf(ground);
        float side = place.Width * (1 - Middle) / 2, height = UIRoot.VisibleSize.Y;
        hud.Object.AllInChildren(Sprites);
        foreach (var sprite in Sprites)
        {
            if (!NameCrowd.IsPlate(sprite) || sprite.FinalAlpha <= 0 || IsInNotice(sprite))
                continue;
            var area = UIManager.AreaOf(sprite);
            if (area.X < place.Right - side && area.Right > place.X + side && (1 - area.Bottom) * height < home + _own.Height)
                free = Math.Max(free, (1 - area.Y) * height + Gap);
        }
        Sprites.Clear();
        return free;
    }
}
