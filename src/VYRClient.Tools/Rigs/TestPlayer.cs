/*
 * Drives a test character and its on-screen tool panel. OnWake finds the camera and the model
 * among the children, and the other methods rely on both. EachFrame adds keys and stick into one
 * camera-relative step, then uses GetMovableHeight to keep the object on the ground. DrawGui
 * changes the same moveSpeed that the movement reads.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Moves a model over the ground with keys or stick, and shows its speed and position.</summary>
public class TestPlayer : Component, IEachFrame, IGuiPass
{
    const float SpeedChange = 3, AboveGround = 0.1f;

    readonly GuiStyle _speedStyle = new() { TextColor = ToolColors.Blue }, _positionStyle = new() { TextColor = ToolColors.Cyan };
    TestPlayerCamera testPlayerCamera = null!;
    ModelController player = null!;
    bool _isShowQualitySelector;

    /// <summary>
    /// Layer mask of the ground that GetMovableHeight can hit.
    /// </summary>
    public int placedLayer;
    public float moveSpeed = 5;
    public bool isMakeFPSCounter, CanBePlacedInScene = true;

    /// <summary>The stick's direction: X is forward, Y is right.</summary>
    public Vector2 joyStickmoveDir;

    /// <summary>
    /// A copy, because DrawGui changes the font size and the skin's own style must stay as it is.
    /// It is made on first use.
    /// </summary>
    GuiStyle btnStyle => field ??= Gui.Skin["Button"].Copy();

    public void EachFrame()
    {
        // The stick's X is forward, and its Y is right.
        var forward = Axis(Key.W, Key.S) + joyStickmoveDir.X;
        var right = Axis(Key.D, Key.A) + joyStickmoveDir.Y;
        var isMoving = forward != 0 || right != 0;
        // Runs before the early return, so that the model gets speed 0 when the input ends.
        player.AnimateMove(isMoving ? moveSpeed : 0);
        if (!isMoving)
            return;
        var step = testPlayerCamera.Transform.Forward * forward + testPlayerCamera.Transform.Right * right;
        var position = Transform.Position + step * (moveSpeed * Clock.Delta);
        // Sets the position's height to just above the ground.
        GetMovableHeight(position, ref position);
        Transform.Position = position;
        // Without the height, the model turns towards its heading but stays upright when the
        // camera looks down.
        var ahead = step with { Y = 0 };
        Transform.LookAt(position + ahead);

        static int Axis(Key more, Key less)
        {
            if (InputAxes.IsHeld(more))
                return 1;
            return InputAxes.IsHeld(less) ? -1 : 0;
        }
    }

    public RaycastHit? GetMovableHeight(Vector3 position, ref Vector3 dest)
    {
        // Ground at height 12 gives 12.1. On a miss, dest keeps the height it came with, and the
        // result is null.
        var isHit = PhysicsQueries.Ray(position with { Y = 20000 }, -Vector3.UnitY, 4_000_000, placedLayer, out var hit);
        dest = position with { Y = isHit ? hit.Point.Y + AboveGround : dest.Y };
        return isHit ? hit : null;
    }

    public void DrawGui()
    {
        // The first row starts below the log viewer's box.
        const int top = 70, width = 100, row = 40, line = 24;
        // Lays the panel out as if the screen were 720 high. At 1920 x 1080 the scale is 1.5 and
        // the width 1280, so tenth is 128, the quality button is 32 high and its font size is 16.
        Gui.Scale = Screen.Height / 720f;
        var tenth = Screen.Width / Gui.Scale / 10;
        var position = Transform.Position;
        var yaw = Transform.EulerAngles.Y;
        Gui.Label(new Rect(width + 10, top, 300, line), $"Speed : {moveSpeed:0.##}", _speedStyle);
        // The button acts as long as it is held, so the speed changes by 3 per second at any frame
        // rate.
        if (Gui.RepeatButton(new Rect(0, top, width, row), "Speed Up"))
            moveSpeed += SpeedChange * Clock.Delta;
        if (Gui.RepeatButton(new Rect(0, top + row, width, row), "Speed Down"))
            moveSpeed -= SpeedChange * Clock.Delta;
        // The angle is shown above 0 and up to 360: -90 becomes 270, and 0 becomes 360.
        Gui.Label(new Rect(width + 10, top + line, 500, line), $"position: ({position.X:0.0}, {position.Y:0.0}, {position.Z:0.0}) angle: {(yaw <= 0 ? yaw + 360 : yaw):0}", _positionStyle);

        var button = new Rect(0, top + 2 * row + 10, tenth, tenth / 4f);
        var quality = GameConfig.Device.graphicQuality;
        btnStyle.FontSize = (int)(button.Height / 2);
        // Each click flips the selector. Choosing a quality leaves it open.
        _isShowQualitySelector ^= Gui.Button(button, $"{quality}", btnStyle);
        if (_isShowQualitySelector && QualityBar.Draw(button with { Y = button.Bottom, Width = 5 * tenth }, quality, btnStyle) is { } chosen)
            WindowOption.SetandApplyGraphicOption((int)chosen);
    }

    protected override void OnWake()
    {
        testPlayerCamera = GetInChildren<TestPlayerCamera>(inactiveToo: true)!;
        player = GetInChildren<ModelController>(inactiveToo: true)!;
        testPlayerCamera.SetTarget(player.Transform, 2);
    }

    protected override void OnStart()
    {
        // Without terrain settings in the scene, the camera keeps its own layer distances.
        if (Scenes.Find<TerrainOptionSettings>() is { } terrain && testPlayerCamera.GetComponent<Camera>() is { } camera)
            camera.SetLayerDistances(terrain.LayerDistances());
        if (isMakeFPSCounter)
            Object.GetOrAdd<FPSCounter>();
        GameManager.Instance.SetAudioListener(Transform);
    }

    protected override void OnQuit() => Destroy(Object);
}
