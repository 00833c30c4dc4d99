/*
 * Flies a camera by keys and mouse. EachFrame moves it by W, A, S and D, while LateFrame reads the
 * mouse axes and applies each control whose button and modifier keys match. Both move through
 * Move, which takes steps in the camera's own directions. The yaw control sets the rotation from
 * two stored angles, while pitch and roll turn the current rotation further.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Moves its camera freely with the mouse and W, A, S and D.</summary>
public class EffectViewerCamera : Component, IEachFrame, ILateFrame
{
    /// <summary>
    /// The order matters: isActivated subtracts the member's number from Touch.LeftButton to get
    /// the button.
    /// </summary>
    public enum MouseButton { Left, Right, Middle, None }

    /// <summary>The modifier keys that a control requires: true means held, false means released.</summary>
    public record struct Modifiers(bool leftAlt = false, bool leftControl = false, bool leftShift = false)
    {
        /// <summary>
        /// Needs an exact match: a control without modifiers stops working while Alt, Control or
        /// Shift is held.
        /// </summary>
        public readonly bool checkModifiers() => Input.IsHeld(Key.Alt) == leftAlt && Input.IsHeld(Key.Control) == leftControl && Input.IsHeld(Key.Shift) == leftShift;
    }

    public class MouseScrollConfiguration
    {
        /// <summary>
        /// Starts as false, and the controls below do not set it, so each mouse control stays off
        /// until something turns it on. The movement keys do not depend on it.
        /// </summary>
        public bool activate;
        public Modifiers modifiers;
        public float sensitivity;

        /// <summary>
        /// Doubles the distance for a control that requires Shift: a sensitivity of 2 gives 4.
        /// </summary>
        public float Stride => sensitivity * (modifiers.leftShift ? 2 : 1);

        public virtual bool isActivated() => activate && modifiers.checkModifiers();
    }

    public class MouseControlConfiguration : MouseScrollConfiguration
    {
        public MouseButton mouseButton;

        public override bool isActivated() => base.isActivated() && InputAxes.IsHeld(Touch.LeftButton - (int)mouseButton);
    }

    public readonly MouseControlConfiguration yaw = new() { mouseButton = MouseButton.Right, sensitivity = 10 };
    /// <summary>
    /// Shares the right button with yaw. Requiring Control here, and its release there, keeps the
    /// two from acting together.
    /// </summary>
    public readonly MouseControlConfiguration pitch = new() { mouseButton = MouseButton.Right, modifiers = new(leftControl: true), sensitivity = 10 };
    public readonly MouseControlConfiguration roll = new();
    /// <summary>
    /// Has the same button as horizontalTranslation, so with both turned on one drag moves the
    /// camera along both axes.
    /// </summary>
    public readonly MouseControlConfiguration verticalTranslation = new() { mouseButton = MouseButton.Middle, sensitivity = 2 };
    public readonly MouseControlConfiguration horizontalTranslation = new() { mouseButton = MouseButton.Middle, sensitivity = 2 };
    public readonly MouseControlConfiguration depthTranslation = new() { sensitivity = 2 };
    public readonly MouseScrollConfiguration scroll = new() { sensitivity = 2 };
    public string mouseHorizontalAxisName = "Mouse X", mouseVerticalAxisName = "Mouse Y", scrollAxisName = "Mouse ScrollWheel";
    public float speed = 50;
    public int shiftSpeed = 2;

    /// <summary>
    /// Named after the mouse axes: rotationX is the angle around Y, and rotationY the angle around
    /// X.
    /// </summary>
    float rotationX, rotationY;

    public void EachFrame()
    {
        // Opposite keys cancel out, as each pair gives 1, 0 or -1.
        var direction = new Vector3(Held(Key.D) - Held(Key.A), 0, Held(Key.W) - Held(Key.S));
        var speedNow = speed * (Input.IsHeld(Key.Shift) ? shiftSpeed : 1);
        // Scaling by the frame time makes the speed independent of the frame rate: at 50 units per
        // second, a frame of 0.02 seconds moves 1 unit, or 2 with Shift.
        Move(direction * (Clock.Delta * speedNow));
    }

    public void LateFrame()
    {
        var x = InputAxes.Get(mouseHorizontalAxisName);
        var y = InputAxes.Get(mouseVerticalAxisName);
        // The yaw control discards earlier rotations by the pitch and roll controls.
        if (yaw.isActivated())
        {
            rotationX += x * yaw.sensitivity;
            // Yaw also tilts the camera, using the pitch control's sensitivity even if that
            // control is off.
            rotationY -= y * pitch.sensitivity;
            Transform.EulerAngles = new Vector3(rotationY, rotationX, 0);
        }
        // Leaves rotationX and rotationY as they are, which is why the next yaw returns to the
        // stored angles.
        if (pitch.isActivated())
            Transform.Rotation *= Angles.ToRotation(-y * pitch.sensitivity, 0, 0);
        if (roll.isActivated())
            Transform.Rotation *= Angles.ToRotation(0, 0, x * roll.sensitivity);
        // The minus sign moves the camera against the mouse, so the scene seems to follow the
        // drag.
        if (verticalTranslation.isActivated())
            Move(Vector3.UnitY * -y * verticalTranslation.Stride);
        if (horizontalTranslation.isActivated())
            Move(Vector3.UnitX * -x * horizontalTranslation.Stride);
        // Does not use Stride, which would double the distance for controls that require Shift.
        if (depthTranslation.isActivated())
            Move(Vector3.UnitZ * y * depthTranslation.sensitivity);
        if (scroll.isActivated())
            Move(Vector3.UnitZ * InputAxes.Get(scrollAxisName) * scroll.Stride);
    }

    /// <summary>
    /// Starts from the camera's present angles, so that the first yaw does not make the view jump.
    /// </summary>
    protected override void OnStart()
    {
        rotationX = Transform.EulerAngles.Y;
        rotationY = Transform.EulerAngles.X;
    }

    /// <summary>
    /// Turns the step from the camera's directions into world directions, so W moves to where the
    /// camera looks.
    /// </summary>
    void Move(Vector3 step) => Transform.Position += Transform.TransformDirection(step);

    static int Held(Key key) => InputAxes.IsHeld(key) ? 1 : 0;
}
