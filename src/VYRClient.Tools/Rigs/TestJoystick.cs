using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>An on-screen stick that moves the test player. The drag distance does not change the speed.</summary>
public class TestJoystick : UIVYRWidget
{
    const string Path = "Tools/TestJoystick", StickKey = "spr_base";

    static TestJoystick? joystickUI;

    TestPlayer? player;
    float mOffsetDelta;

    /// <summary>Drag distance after which the player's direction is updated, in units of the UI canvas.</summary>
    public float joystickSensibility;

    public static TestJoystick? CreateJoystick() => joystickUI != null ? joystickUI : joystickUI = UIManager.Instance.ShowUI<TestJoystick>(Path);

    public override void Delete() => joystickUI = null;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == StickKey && type == UIEventType.Drag)
            OnJoystickDrag(uiEvent);
        else if (key == StickKey && type == UIEventType.Release)
            OnJoystickUp();
    }

    protected override void OnInit() => player = Scenes.Find<TestPlayer>();

    void OnJoystickUp() => JoystickToWorldPos(Vector3.Zero);

    void OnJoystickDrag(UIEventObject uiEvent)
    {
        if (uiEvent is not UIJoystickObject joystickBase)
            return;
        mOffsetDelta += joystickBase.OffsetDelta.Length();
        if (mOffsetDelta <= joystickSensibility)
            return;
        // Moves the player in the stick's direction.
        JoystickToWorldPos(new Vector3(joystickBase.Direction.X, 0, joystickBase.Direction.Y));
        mOffsetDelta = 0;
    }

    /// <summary>Sets the player's direction. Zero stops the player.</summary>
    void JoystickToWorldPos(Vector3 stick)
    {
        if (player != null)
            player.joyStickmoveDir = stick == Vector3.Zero ? Vector2.Zero : Vector2.Normalize(new Vector2(stick.Z, stick.X));
    }
}
