using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>The joystick that moves the player's character. Visible only while held or under the pointer.</summary>
public class WidgetHudJoystick : UIVYRWidget, IEachFrame
{
    /// <summary>Alpha of the joystick while it is hidden. At 0 it would receive no touches.</summary>
    const float Faint = 0.02f;

    const float FadesPerSecond = 5;

    static WidgetHudJoystick? _widget;

    /// <summary>Distance, in canvas units, that the finger must move before the direction changes.</summary>
    public float joystickSensibility = 0.01f;

    UIJoystickObject? joystickBase;
    Widget _background = null!;
    Sprite usStick = null!;
    float _backgroundAlpha, stickAlpha, mOffsetDelta;
    bool _isHeld;

    /// <summary>The stick's offset, with right as x and forward as z; zero when released.</summary>
    public Vector3 direction { get; set; }

    public UIJoystickObject? JoystickBase => joystickBase;

    public static WidgetHudJoystick? CreateJoystick()
    {
        if (_widget == null)
            _widget = UIManager.Open<WidgetHudJoystick>();
        else
            _widget.Show();
        return _widget;
    }

    public static Vector3 JoystickToWorldPos(float v, float h) => new(h, 0, v);

    /// <summary>Moves the character in the direction of the touched arrow key.</summary>
    [PublicAPI]
    public void OnTouchDirectionKey(UIEventObject uiEvent)
    {
        var camera = UICamera.Current!;
        var offset = camera.WorldToScreenPoint(UIEvents.LastWorldPoint) - camera.WorldToScreenPoint(Transform.Position);
        direction = JoystickToWorldPos(v: offset.Y, h: offset.X);
        ZonePlayer.Instance.ControllerType = eMoveController.Joystick;
    }

    public override void Delete() => _widget = null;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key != "spr_base" || !ZonePlayer.IsInstall)
            return;
        if (type == UIEventType.Pressed)
            OnJoystickDown();
        else if (type == UIEventType.Release)
            OnJoystickUp();
        else if (type == UIEventType.Drag)
            OnJoystickDrag();
    }

    void IEachFrame.EachFrame()
    {
        var goal = _isHeld || IsUnderPointer() ? _backgroundAlpha : Faint;
        var step = Clock.Delta * FadesPerSecond;
        if (_background.Alpha != goal)
            _background.Alpha += Math.Clamp(goal - _background.Alpha, -step, step);
    }

    protected override void OnInit()
    {
        joystickBase = GetUIEventObject<UIJoystickObject>("spr_base");
        usStick = GetUIEventObjectMust<Sprite>("spr_skick");
        stickAlpha = usStick.Alpha;
        _background = GetUIEventObjectMust<Widget>("spr_base");
        _backgroundAlpha = _background.Alpha;
        _background.Alpha = Faint;
    }

    /// <summary>Whether the pointer is over the joystick and nothing is pressed.</summary>
    bool IsUnderPointer() => Input.Touches.Count == 0 && Vector2.Distance(Input.Pointer, UIEvents.CenterOf(_background)) < _background.Width / 2 * UIRoot.PixelsPerUnit;

    void OnJoystickDown()
    {
        _isHeld = true;
        usStick.Alpha = float.Lerp(stickAlpha, 1, 0.65f);
        ZonePlayer.Instance.ControllerType = eMoveController.Joystick;
    }

    void OnJoystickUp()
    {
        _isHeld = false;
        usStick.Alpha = stickAlpha;
        direction = Vector3.Zero;
        ZonePlayer.Instance.MoveStop(bSendPacket: true);
        ZonePlayer.Instance.ControllerType = eMoveController.None;
        if (UIEvents.CurrentTouch is { IsDragging: false, WasLong: false } click && click.Pressed == joystickBase!.Object)
            PickBehind(click.Position);
    }

    /// <summary>Picks the character behind the joystick, because a click without a drag is meant for that character.</summary>
    static void PickBehind(Vector2 screenPosition)
    {
        var gestures = ZoneCameraMain.Instance.GetComponent<CameraGestureControl>();
        if (gestures == null || !gestures.Enabled)
            return;
        var picked = gestures.PickScreenPosZcc(screenPosition);
        if (picked != null)
            ZonePlayer.Instance.Pick(picked, isAuto: false, isInteraction: true);
    }

    void OnJoystickDrag()
    {
        mOffsetDelta += joystickBase!.OffsetDelta.Length();
        if (mOffsetDelta <= joystickSensibility)
            return;
        direction = JoystickToWorldPos(v: joystickBase.Direction.Y, h: joystickBase.Direction.X);
        mOffsetDelta = 0;
    }
}
