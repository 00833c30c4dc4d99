using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>An on-screen joystick that returns to its centre on release.</summary>
public class UIJoystickObject : UIEventObject, ITouchable
{
    /// <summary>Time scale below which the joystick ignores presses, except at exactly 0.</summary>
    const float SlowMotionScale = 0.01f;

    /// <summary>The stick that the finger drags. Its local position is zero at the joystick's centre.</summary>
    public Transform? target;

    public float radius = 40;

    /// <summary>Factor by which a drag moves the stick, for each axis.</summary>
    public Vector2 dragMovement = Vector2.One;

    /// <summary>The stick's offset from the joystick's centre, before it is limited to <see cref="radius"/>.</summary>
    Vector2 mTargetPos;

    Vector2 mOffset;
    int mTouchID;
    bool mStarted, mPressed;

    /// <summary>The stick's offset from the joystick's centre, limited to <see cref="radius"/>.</summary>
    public Vector3 Direction => target == null ? Vector3.Zero : target.LocalPosition;

    /// <summary>The finger's movement since the previous drag event, in canvas units.</summary>
    public Vector2 OffsetDelta => mOffset;

    /// <summary>Distance of the drag from the centre, in radii of the joystick. Above 1 beyond the rim.</summary>
    public float Pull => mTargetPos.Length() / radius;

    bool ITouchable.KeepsDrags => true;

    static int CurrentTouchId => UIEvents.CurrentTouch?.Id ?? Touch.LeftButton;

    public void CancelMovement()
    {
        mTargetPos = Vector2.Zero;
        if (target != null)
            target.LocalPosition = Vector3.Zero;
    }

    public void Move(Vector2 delta)
    {
        mTargetPos += delta;
        var local = new Vector2(MathF.Round(mTargetPos.X), MathF.Round(mTargetPos.Y));
        if (local.Length() > radius)
            local = Vector2.Normalize(local) * radius;
        if (target != null)
            target.LocalPosition = new Vector3(local, 0);
    }

    /// <summary>Suppresses the base class's click event, because a joystick raises only presses, drags and releases.</summary>
    public override void OnClick() { }

    /// <summary>Suppresses the base class's double-click event, because a joystick raises only presses, drags and releases.</summary>
    public override void OnDoubleClick() { }

    public void OnPress(bool pressed)
    {
        if (!pressed)
        {
            if (CurrentTouchId == mTouchID)
                Release();
            return;
        }
        if (mPressed || target == null || CurrentTouchId is Touch.RightButton or Touch.MiddleButton)
            return;
        var isSlowMotion = Clock.Scale is > 0 and < SlowMotionScale;
        if (isSlowMotion)
            return;
        mStarted = false;
        mPressed = true;
        mTouchID = CurrentTouchId;
        mOffset = Vector2.Zero;
        CancelMovement();
        Tell(UIEventType.Pressed);
    }

    public void OnDrag(Vector2 delta)
    {
        if (!mPressed || CurrentTouchId != mTouchID)
            return;
        mOffset = delta;
        // Includes the distance that the finger moved before the first drag event.
        if (!mStarted && UIEvents.CurrentTouch is { } touch)
            mOffset = touch.TotalDelta;
        mStarted = true;
        Move(mOffset * dragMovement);
        Tell(UIEventType.Drag);
    }

    /// <summary>Releases the stick. Otherwise, the character would keep running after the joystick is disabled.</summary>
    protected override void OnDisabled()
    {
        if (!FrameLoop.IsQuitting)
            Release();
    }

    void Release()
    {
        if (!mPressed)
            return;
        mPressed = false;
        CancelMovement();
        Tell(UIEventType.Release);
    }
}
