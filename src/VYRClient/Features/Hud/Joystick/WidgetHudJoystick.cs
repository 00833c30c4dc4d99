using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>The stick that moves the hero.</summary>
public class WidgetHudJoystick : UIVYRWidget
{
    static WidgetHudJoystick? _widget;

    /// <summary>The way that the finger must go before the direction changes.</summary>
    public float joystickSensibility = 0.01f;

    UIJoystickObject? joystickBase;
    Sprite usStick = null!;
    float stickAlpha, mOffsetDelta;

    /// <summary>Right and forward as x and z, in units of the stick; zero while it is let go.</summary>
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

    /// <summary>For a template with arrow keys: walks toward the touched point.</summary>
    public void OnTouchDirectionKey(UIEventObject uiEvent)
    {
        var camera = UICamera.Current!;
        var way = camera.WorldToScreenPoint(UIEvents.LastWorldPoint) - camera.WorldToScreenPoint(Transform.Position);
        direction = JoystickToWorldPos(way.Y, way.X);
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

    protected override void OnInit()
    {
        joystickBase = GetUIEventObject<UIJoystickObject>("spr_base");
        usStick = GetUIEventObjectMust<Sprite>("spr_skick");
        stickAlpha = usStick.Alpha;
    }

    void OnJoystickDown()
    {
        usStick.Alpha = float.Lerp(stickAlpha, 1, 0.65f);
        ZonePlayer.Instance.ControllerType = eMoveController.Joystick;
    }

    void OnJoystickUp()
    {
        usStick.Alpha = stickAlpha;
        direction = Vector3.Zero;
        ZonePlayer.Instance.MoveStop(true);
        ZonePlayer.Instance.ControllerType = eMoveController.None;
    }

    void OnJoystickDrag()
    {
        mOffsetDelta += joystickBase!.OffsetDelta.Length();
        if (mOffsetDelta <= joystickSensibility)
            return;
        direction = JoystickToWorldPos(joystickBase.Direction.Y, joystickBase.Direction.X);
        mOffsetDelta = 0;
    }
}
