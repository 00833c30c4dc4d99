using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Handles drags, pinches and taps on the 3D world, by touch or mouse.</summary>
public class CameraGestureControl : Component
{
    const float CamRotationSensibility = 0.02f, CamZoomSensibility = 10;
    /// <summary>Scaled pixels in 1/60 second. Longer drags are ignored, because the finger has jumped.</summary>
    const float MaxDrag = 200;
    /// <summary>Maximum pixels that the pointer can move before a drag locks it.</summary>
    const float MinDrag = 6;

    /// <summary>Drag in 1/60 second, in scaled pixels, at which the camera turns fastest.</summary>
    static readonly Vector2 FastestDrag = new(100, 50);

    Gestures _gestures = null!;
    bool isStartOverGUI, _isStrayDoubleClick;
    Vector2 _downAt;
    /// <summary>Depth of the nearest hit so far, while <see cref="PickScreenPosZcc"/> runs.</summary>
    float minimumDist = -1;

    ZoneCameraMain zoneCameraMain => GetComponent<ZoneCameraMain>()!;

    protected override void OnWake() => _gestures = Object.GetOrAddComponent<Gestures>();

    protected override void OnEnabled()
    {
        _gestures.FingerDown += OnFingerDown;
        _gestures.FingerUp += OnFingerUp;
        _gestures.Tapped += OnFingerTap;
        // Runs OnGesture in each frame while fingers are down, also when they drag or pinch.
        _gestures.Held += OnGesture;
    }

    protected override void OnDisabled()
    {
        _gestures.FingerDown -= OnFingerDown;
        _gestures.FingerUp -= OnFingerUp;
        _gestures.Tapped -= OnFingerTap;
        _gestures.Held -= OnGesture;
        Input.IsPointerLocked = false;
    }

    void OnFingerDown(Vector2 place)
    {
        // Updates the pixel density, because the window may have been resized.
        GameManager.UpdateTouchReferenceDPI();
        _gestures.ReferenceDpi = GameManager.TouchReferenceDPI;
        isStartOverGUI = UIEvents.IsOverWidget(place);
        // Detects a double click that closes a window, so that it selects no character behind the window.
        _isStrayDoubleClick = UIEvents.IsStrayDoubleClick(place);
        _downAt = place;
    }

    void OnFingerUp(Vector2 place)
    {
        isStartOverGUI = false;
        Input.IsPointerLocked = false;
    }

    void OnGesture(int fingers)
    {
        if (fingers == 1 && isStartOverGUI)
            return;
        Input.IsPointerLocked |= Vector2.Distance(Input.Pointer, _downAt) > MinDrag;
        var isJoystick = ZonePlayer.Instance.ControllerType == eMoveController.Joystick;
        // Excludes the finger that holds the joystick, because it must not turn the camera.
        var freeFingers = isJoystick ? fingers - 1 : fingers;
        var drag = _gestures.ScaledDrag;
        var hasFingerJumped = drag.Length() > MaxDrag * ZoneCameraMain.DragLimitFactor;
        if (freeFingers >= 2)
        {
            zoneCameraMain.AddDistance((1 - _gestures.PinchRatio) * CamZoomSensibility);
        }
        else if (freeFingers == 1 && !hasFingerJumped)
        {
            var fastest = FastestDrag * ZoneCameraMain.DragLimitFactor;
            var turn = Vector2.Clamp(drag, -fastest, fastest) * CamRotationSensibility;
            zoneCameraMain.AddRotation(turn.X, turn.Y);
        }
    }

    void OnFingerTap(Vector2 place)
    {
        if (isStartOverGUI || _isStrayDoubleClick || UIEvents.IsOverWidget(place))
            return;
        var picked = PickScreenPosZcc(place);
        ZonePlayer.Instance.Pick(picked, isAuto: false, isInteraction: true);
        if (picked == null)
            EventManager.Trigger.GetUnitTrigger().OnPlayerTapGround();
    }

    /// <summary>Returns the nearest pickable character whose body, visible name or marker is at a screen position. Skips the player's own character.</summary>
    public ZoneCharacterControl? PickScreenPosZcc(Vector2 touchPos)
    {
        minimumDist = -1;
        var camera = zoneCameraMain.mainCam!;
        // Half the horizontal field of view, but the whole vertical one, as PickObj expects.
        var fov = new Vector2(MathF.Atan(Screen.Aspect * camera.HalfHeight), 2 * MathF.Atan(camera.HalfHeight));
        var pitchHeight = MathF.Cos(float.DegreesToRadians(camera.Transform.EulerAngles.X));

        ZoneCharacterControl? nearestHit = null;
        foreach (var zcc in ZoneManager.Instance.ZCCList)
        {
            if (zcc == null || !zcc.IsActiveAndEnabled || zcc.IsMyPC || zcc.IsNotPickable())
                continue;
            var ai = zcc.GetCharacterAi();
            // Checks the character's body, name and markers, but ignores characters behind nearestHit.
            var isHit = PickObj(zcc.Transform.Position, nearestHit, touchPos, fov, pitchHeight, ai.PickWidth, ai.PickHeight)
                || PickMarker(zcc, nearestHit, touchPos, fov, pitchHeight);
            if (isHit)
                nearestHit = zcc;
        }
        return nearestHit;
    }

    /// <summary>Whether a touch hits the character's name, title or one of its markers.</summary>
    /// <param name="pitchHeight">cosine of the camera's pitch</param>
    bool PickMarker(ZoneCharacterControl zcc, ZoneCharacterControl? nearestHit, Vector2 touchPos, Vector2 fov, float pitchHeight)
    {
        if (zcc.uiBillboard == null)
            return false;
        var scale = zcc.uiBillboard.GetCurrentScale().X;
        var card = zcc.uiBillboard.NameCard;
        if (card != null && (PickLine(card.NameLine) || PickLine(card.UpperLine)))
            return true;
        if (zcc.FindMarkerTransforms() is not { } markers)
            return false;
        // Checks each marker. A marker's position is at the bottom edge, as PickArea expects.
        foreach (var marker in markers)
        {
            if (marker.GetComponent<Widget>() is { } widget && PickArea(marker.Position, widget))
                return true;
        }
        return false;

        bool PickLine(Label line)
        {
            if (line is not { Text.Length: > 0, Alpha: > 0 })
                return false;
            var bottom = line.Transform.Position - new Vector3(0, line.Height * scale / 2, 0);
            return PickArea(bottom, line);
        }

        bool PickArea(Vector3 bottom, Widget widget) =>
            PickObj(bottom, nearestHit, touchPos, fov, pitchHeight, objR: widget.Width * scale / 2, objH: widget.Height * scale);
    }

    /// <param name="pickingZCC">nearest hit so far, or null</param>
    /// <param name="fov">X: half the horizontal field of view; Y: the whole vertical one; both in radians</param>
    /// <param name="pitchHeight">cosine of the camera's pitch: seen from above, only the object's width counts</param>
    /// <param name="objR">half the object's width, in metres</param>
    /// <param name="objH">the object's height, in metres</param>
    bool PickObj(Vector3 objWorldPos, ZoneCharacterControl? pickingZCC, Vector2 touchPos, Vector2 fov, float pitchHeight, float objR, float objH)
    {
        var middle = zoneCameraMain.mainCam!.WorldToScreen(objWorldPos + new Vector3(0, objH / 2, 0));
        var depth = middle.Z;
        var isBehindLastHit = pickingZCC != null && minimumDist < depth;
        if (depth <= 0 || isBehindLastHit)
            return false;
        // Uses the sine, not the tangent, to make objects easier to hit.
        var halfH = Screen.Height * float.Lerp(objR, objH, Math.Clamp(pitchHeight, 0, 1)) / (depth * MathF.Sin(fov.Y)) * 0.5f;
        var halfW = Screen.Width * objR / (depth * MathF.Sin(fov.X)) * 0.5f;
        var isHit = MathF.Abs(touchPos.X - middle.X) < halfW && MathF.Abs(touchPos.Y - middle.Y) < halfH;
        if (isHit)
            minimumDist = depth;
        return isHit;
    }
}
