using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Moves and turns the camera in each frame.
public partial class CameraControllerFollowTarget : ILateFrame
{
    const float pitchMin = -30, pitchMax = 40, DefaultPitch = 15;
    const float CameraRadius = 0.5f, NearestToWall = 1;
    /// <summary>Within <c>HeadRoom</c> metres of the camera, the character's opacity is <c>FaintFromNear</c>.</summary>
    const float HeadRoom = 1.7f, FaintFromNear = 0.35f;
    /// <summary>Near plane in metres. Larger values cut the character open, smaller ones show the inside of walls.</summary>
    const float NearPlaneAtWall = 0.7f;
    /// <summary>Rate per second at which the camera returns from a wall, and fraction of the distance that completes the return.</summary>
    const float ReturnRate = 5, FullFraction = 0.995f;
    /// <summary>Seconds for which the camera keeps its direction after the player has turned it.</summary>
    const float FollowPause = 1;
    /// <summary>Rate, per second, at which the free view catches up with the character.</summary>
    const float CatchUpRate = 10;
    /// <summary>Fastest turn towards a moving character, in degrees per second at the longest distance.</summary>
    const float MaxFollowTurn = 10;
    /// <summary>Change per unit of input: yaw and pitch in degrees, distance in metres.</summary>
    const float YawPerInput = 20, PitchPerInput = 10, QuarterYawPerInput = 10, DistancePerInput = 0.5f;

    static readonly int collisionLayer = Layers.Mask(Layers.MovableGround, Layers.Background, Layers.CalcHeight, Layers.Cull5);
    static readonly RemoteController.Function BlendEase = RemoteController.Ease(EaseType.EaseInQuint)!, FocusEase = RemoteController.Ease(EaseType.EaseOutQuad)!;

    Vector3 offsetFromTarget, prevFollowTargetPos, retPos;
    Quaternion retRot = Quaternion.Identity;
    float timeToFollow;
    /// <summary>Fraction of <see cref="distance"/> at which the camera stands. Walls reduce it.</summary>
    float distanceFraction = 1;
    readonly CameraOcclusionFade sight = new();
    /// <summary>Renderers of the character that are transparent in this frame.</summary>
    readonly List<Renderer> faint = [];
    Coroutine? _focus;

    /// <summary>Lower than the order of components that depend on the camera, so that the camera moves first.</summary>
    public int LateOrder => -100;

    public void LateFrame()
    {
        if (followTarget == null)
            return;
        // Calculates retRot and retPos.
        UpdateCamera(Clock.SmoothDelta);
        Transform.Rotation = retRot;
        Transform.Position = retPos;
        FadeObstacles();
    }

    /// <summary>Fades scenery and other characters that hide the character, and the character itself if the camera is too near.</summary>
    void FadeObstacles()
    {
        ShowTargetInFull();
        if (!mainCamera.Enabled)
            return;
        var eye = mainCamera.Transform.Position;
        // Measures from prevFollowTargetPos, which UpdateCamera has already set for the current frame.
        var isTooNear = Vector3.Distance(eye, prevFollowTargetPos) < HeadRoom;
        mainCamera.Near = isTooNear ? NearPlaneAtWall : nearPlane;
        if (isTooNear)
        {
            followTarget!.Object.AllInChildren(faint);
            foreach (var part in faint)
                part.Opacity = FaintFromNear;
        }
        var selected = ZonePlayer.IsInstall ? ZonePlayer.Instance.pickingZCC.Get() : null;
        sight.Update(eye, followTarget!, selected != null ? selected.Transform : null);
    }

    /// <summary>Makes the character's faded renderers opaque again, even if they are pooled now.</summary>
    void ShowTargetInFull()
    {
        foreach (var part in faint)
        {
            if (part != null)
                part.Opacity = 1;
        }
        faint.Clear();
    }

    protected override void OnDisabled()
    {
        ShowTargetInFull();
        sight.Reset();
    }

    void UpdateCamera(float dt)
    {
        if (IsBlending)
            UpdateBlend(dt);
        else if (viewMode == QuarterView)
            UpdateCameraTransformQuaterViewDirection(dt);
        else
            UpdateCameraTransformFreeViewFollow(dt);
    }

    void UpdateCameraTransformFreeViewFollow(float dt)
    {
        if (isDefaultView)
        {
            CalcDefaultCameraPos();
            return;
        }
        UpdateDistance();
        var target = Vector3.Lerp(prevFollowTargetPos, CalcFollowTargetPos(), Math.Clamp(dt * CatchUpRate, 0, 1));
        var angles = Transform.EulerAngles;
        var isTurnedByHand = CalcViewRotation(ref angles);
        TurnToFollow(isTurnedByHand, ref angles, target, dt);
        Place(target, Angles.ToRotation(angles with { Z = 0 }));
    }

    void UpdateCameraTransformQuaterViewDirection(float dt)
    {
        UpdateDistance();
        var target = CalcFollowTargetPos();
        var angles = Transform.EulerAngles;
        var isTurnedByHand = CalcViewRotationQuaterview(ref angles);
        TurnToFollow(isTurnedByHand, ref angles, target, dt);
        Place(target, Angles.ToRotation(angles));
    }

    void UpdateBlend(float dt)
    {
        timeElapsedBlend += dt;
        var progress = BlendEase(0, 1, MathF.Min(timeElapsedBlend, BlendSeconds), BlendSeconds);
        // Blends from the current values in each frame, so that the blend speeds up.
        mainCamera.FieldOfView = float.Lerp(mainCamera.FieldOfView, fovBlend, progress);
        Place(CalcFollowTargetPos(), Quaternion.Slerp(Transform.Rotation, rotBlend, progress));
    }

    /// <summary>Places the camera behind the character.</summary>
    void CalcDefaultCameraPos()
    {
        offsetFromTarget.Z = -distance;
        distanceFraction = 1;
        Place(CalcFollowTargetPos(), Angles.ToRotation(DefaultPitch, followTarget!.EulerAngles.Y, 0));
        // Clears the request for the default view, because the camera is there now.
        isDefaultView = false;
    }

    void Place(Vector3 target, Quaternion rot)
    {
        retPos = CalcCameraCollision(CalcOrbitCameraPos(target, rot, offsetFromTarget), target);
        retRot = rot;
        prevFollowTargetPos = target;
    }

    Vector3 CalcFollowTargetPos() => (followTarget != null ? followTarget : Transform).Position + new Vector3(0, offsetHeightAjusted, 0);

    static Vector3 CalcOrbitCameraPos(Vector3 target, Quaternion rot, Vector3 offset) => target + Vector3.Transform(offset, rot);

    Vector3 CalcCameraCollision(Vector3 camPos, Vector3 targetPos)
    {
        var offset = camPos - targetPos;
        var length = offset.Length();
        if (length == 0)
            return targetPos;
        distanceFraction = distanceFraction < FullFraction ? float.Lerp(distanceFraction, 1, MathF.Min(1, Clock.SmoothDelta * ReturnRate)) : 1;
        if (PhysicsQueries.Sphere(targetPos, CameraRadius, offset, length, collisionLayer, out var hit))
            distanceFraction = MathF.Min(distanceFraction, MathF.Max(NearestToWall, hit.Distance) / length);
        return targetPos + offset * distanceFraction;
    }

    void UpdateDistance()
    {
        if (dtDist == 0 && !_isDistanceStale)
            return;
        // CalcDistance also stores the new distance.
        offsetFromTarget.Z = -CalcDistance(distance - dtDist * DistancePerInput);
        dtDist = 0;
        _isDistanceStale = false;
    }

    bool CalcViewRotation(ref Vector3 angles)
    {
        if (dtYaw == 0 && dtPitch == 0)
            return false;
        var speed = Options?.cameraRotateSpeed ?? 0.5f;
        var maxYaw = ZoneCameraMain.DragLimitFactor;
        var maxPitch = 0.4f * ZoneCameraMain.DragLimitFactor;
        var yaw = Math.Clamp(dtYaw, -maxYaw, maxYaw) * YawPerInput * speed;
        var pitch = Math.Clamp(dtPitch, -maxPitch, maxPitch) * -PitchPerInput * speed;
        Turn(ref angles, yaw, pitch);
        return true;
    }

    bool CalcViewRotationQuaterview(ref Vector3 angles)
    {
        if (dtYaw == 0)
            return false;
        Turn(ref angles, dtYaw * QuarterYawPerInput, pitch: 0);
        return true;
    }

    void Turn(ref Vector3 angles, float yaw, float pitch)
    {
        angles = new Vector3(Math.Clamp(WrapAngle(angles.X + pitch), pitchMin, pitchMax), angles.Y + yaw, 0);
        dtYaw = 0;
        dtPitch = 0;
    }

    /// <summary>Follows the target's sideways movement, except shortly after the player has turned the camera.</summary>
    void TurnToFollow(bool isTurnedByHand, ref Vector3 angles, Vector3 target, float dt)
    {
        if (isTurnedByHand)
            timeToFollow = Clock.Time + FollowPause;
        else if (Clock.Time > timeToFollow)
            CalcFollowRotation(ref angles, prevFollowTargetPos, target, dt);
    }

    /// <summary>Turns the camera towards a target that moves sideways.</summary>
    void CalcFollowRotation(ref Vector3 angles, Vector3 posPrev, Vector3 posCur, float dt)
    {
        if (posPrev.Equal2D(posCur, 0.00001f))
            return;
        var maxTurn = dt * MaxFollowTurn * (distanceMax + optionalMax) / distance;
        var turn = YawBetween(posPrev - Transform.Position, posCur - Transform.Position);
        angles.Y += Math.Clamp(turn, -maxTurn, maxTurn);
    }

    /// <summary>Turns the camera towards a position, within <paramref name="time"/> seconds.</summary>
    IEnumerator Focus(Vector3 focusPos, float time, bool checkViewPort)
    {
        yield return null;
        timeToFollow = Clock.Time + time + FollowPause;
        // Measures from the character, because the camera turns around it.
        var pivot = followTarget != null ? followTarget : Transform;
        var angle = YawBetween(Transform.Forward, focusPos - pivot.Position);
        var rotFrom = Transform.EulerAngles;
        yield return null;
        for (var t = Clock.SmoothDelta; t <= time; t += Clock.SmoothDelta)
        {
            if (checkViewPort && IsInViewPost(focusPos))
                break;
            Transform.EulerAngles = rotFrom with { Y = FocusEase(rotFrom.Y, angle, t, time) };
            yield return null;
        }
        _focus = null;
        timeToFollow = 0;
    }

    void StopFocus()
    {
        if (_focus is null)
            return;
        StopCoroutine(_focus);
        _focus = null;
        timeToFollow = 0;
    }

    static float YawBetween(Vector3 from, Vector3 to) => WrapAngle(to.GetAngle() - from.GetAngle());

    /// <summary>Converts an angle to the range from -180 to 180 degrees.</summary>
    static float WrapAngle(float degrees) => MathF.IEEERemainder(degrees, 360);
}
