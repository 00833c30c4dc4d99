using System.Numerics;

namespace Engine;

/// <summary>
/// Moves its object to <see cref="Target"/>, slowing down towards it. On a clipping panel it moves the clip region the opposite way,
/// so that the content scrolls and the region stays in place.
/// </summary>
public sealed class SpringMover : Component, ILateFrame
{
    const float Arrived = 0.1f;

    Panel? _panel;

    public Vector3 Target { get; set; }
    public float Strength { get; set; } = 10;
    /// <summary>Runs once when the target is reached.</summary>
    public Action? Finished { get; set; }

    public static SpringMover Begin(SceneObject target, Vector3 position, float strength)
    {
        var mover = target.GetOrAdd<SpringMover>();
        mover.Finished = null;
        mover.Target = position;
        mover.Strength = strength;
        mover._panel = target.GetComponent<Panel>();
        mover.Enabled = true;
        return mover;
    }

    void ILateFrame.LateFrame()
    {
        var before = Transform.LocalPosition;
        var next = Spring.Toward(before, Target, Strength, Clock.RealDelta);
        var arrives = (next - Target).LengthSquared() < Arrived * Arrived;
        if (arrives)
            next = Target;
        Transform.LocalPosition = next;
        if (_panel != null && _panel.Clips)
            _panel.ClipOffset -= new Vector2(next.X - before.X, next.Y - before.Y);
        var view = GetComponent<ScrollMotion>();
        if (view != null)
            view.UpdateScrollbars(recalculateBounds: false);
        if (!arrives)
            return;
        Enabled = false;
        var finished = Finished;
        Finished = null;
        finished?.Invoke();
    }
}
