using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Where the camera stands in this frame.</summary>
public partial class CameraControllerFollowTarget : ILateFrame
{
    const float pitchMin = -30, pitchMax = 40, DefaultPitch = 15;
    const float CameraRadius = 0.5f, NearestToWall = 1;
    /// <summary>Distance in metres below which the character would cover the view, and the opacity it then has.</summary>
    const float HeadRoom = 1.7f, FaintFromNear = 0.35f;
    /// <summary>Near plane below that distance. A farther one would cut the character's head open and leave out its name, a nearer one would show beams of the wall.</summary>
    const float NearPlaneAtWall = 0.7f;
    /// <summary>A wall brings the camera nearer at once. When it is gone the camera returns softly: past a row of pillars it would leap.</summary>
    const float ReturnRate = 5, FullFraction = 0.995f;
    /// <summary>After the player has turned the camera, it keeps its direction for so long.</summary>
    const float FollowPause = 1;

    static readonly int collisionLayer = Layers.Mask(Layers.MovableGround, Layers.Background, Layers.CalcHeight, Layers.Cull5);
    static readonly RemoteController.Function funcAccelMove = RemoteController.Ease(EaseType.EaseInQuint)!, FocusEase = RemoteController.Ease(EaseType.EaseOutQuad)!;

    Vector3 offsetFromTarget, prevFollowTargetPos, retPos;
    Quaternion retRot = Quaternion.Identity;
    float timeToFollow;
    /// <summary>The share of its way back that the camera has, 1 with nothing in between.</summary>
    float distanceFraction = 1;
    readonly CameraOcclusionFade sight = new();
    /// <summary>The character's renderers that are faint in this frame.</summary>
    readonly List<Renderer> faint = [];
    Coroutine? _focus;

    /// <summary>Before whatever faces the camera or hangs on its picture.</summary>
    public int LateOrder => -100;

    public void LateFrame()
    {
        if (followTarget == null)
            return;
        UpdateCamera(Clock.SmoothDelta);
        Transform.Rotation = retRot;
        Transform.Position = retPos;
        ClearView();
    }

    /// <summary>Lets the player see past what stands before the camera, and through the character if a wall has pushed the camera close to it.</summary>
    void ClearView()
    {
        ShowTargetInFull();
        if (!mainCamera.Enabled)
            return;
        var eye = mainCamera.Transform.Position;
        var isTooNear = Vector3.Distance(eye, prevFollowTargetPos) < HeadRoom;
        mainCamera.Near = isTooNear ? NearPlaneAtWall : nearPlane;
        if (isTooNear)
            followTarget!.Object.AllInChildren(faint);
        foreach (var part in faint)
            part.Opacity = FaintFromNear;
        sight.Update(eye, prevFollowTargetPos);
    }

    /// <summary>Makes the faint renderers opaque again. Weapons, hair and effects may have returned to their pools since.</summary>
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
        var target = Vector3.Lerp(prevFollowTargetPos, CalcFollowTargetPos(), Math.Clamp(dt * 10, 0, 1));
        var angles = Transform.EulerAngles;
        var isTurnedByHand = CalcViewRotation(ref angles);
        Steer(isTurnedByHand, ref angles, target, dt);
        Place(target, Angles.ToRotation(angles with { Z = 0 }));
    }

    void UpdateCameraTransformQuaterViewDirection(float dt)
    {
        UpdateDistance();
        var target = CalcFollowTargetPos();
        var angles = Transform.EulerAngles;
        var isTurnedByHand = CalcViewRotationQuaterview(ref angles);
        Steer(isTurnedByHand, ref angles, target, dt);
        Place(target, Angles.ToRotation(angles));
    }

    void UpdateBlend(float dt)
    {
        timeElapsedBlend += dt;
        var k = funcAccelMove(0, 1, MathF.Min(timeElapsedBlend, BlendSeconds), BlendSeconds);
        mainCamera.FieldOfView = float.Lerp(mainCamera.FieldOfView, fovBlend, k);
        Place(CalcFollowTargetPos(), Quaternion.Slerp(Transform.Rotation, rotBlend, k));
    }

    void CalcDefaultCameraPos()
    {
        offsetFromTarget.Z = -distance;
        distanceFraction = 1;
        Place(CalcFollowTargetPos(), Angles.ToRotation(DefaultPitch, followTarget!.EulerAngles.Y, 0));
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
        offsetFromTarget.Z = -CalcDistance(distance - dtDist * 0.5f);
        dtDist = 0;
        _isDistanceStale = false;
    }

    bool CalcViewRotation(ref Vector3 angles)
    {
        if (dtYaw == 0 && dtPitch == 0)
            return false;
        var speed = Options?.cameraRotateSpeed ?? 0.5f;
        var yaw = Math.Clamp(dtYaw, -1, 1) * 20 * speed;
        var pitch = Math.Clamp(dtPitch, -0.4f, 0.4f) * -10 * speed;
        Turn(ref angles, yaw, pitch);
        return true;
    }

    bool CalcViewRotationQuaterview(ref Vector3 angles)
    {
        if (dtYaw == 0)
            return false;
        Turn(ref angles, dtYaw * 10, pitch: 0);
        return true;
    }

    void Turn(ref Vector3 angles, float yaw, float pitch)
    {
        angles = new Vector3(Math.Clamp(WrapAngle(angles.X + pitch), pitchMin, pitchMax), angles.Y + yaw, 0);
        dtYaw = dtPitch = 0;
    }

    void Steer(bool isTurnedByHand, ref Vector3 angles, Vector3 target, float dt)
    {
        if (isTurnedByHand)
            timeToFollow = Clock.Time + FollowPause;
        else if (Clock.Time > timeToFollow)
            CalcFollowRotation(ref angles, prevFollowTargetPos, target, dt);
    }

    /// <summary>Turns after a target that moves sideways, the faster the nearer it is.</summary>
    void CalcFollowRotation(ref Vector3 angles, Vector3 posPrev, Vector3 posCur, float dt)
    {
        if (posPrev.Equal2D(posCur, 0.00001f))
            return;
        var maxTurn = dt * 10 * (distanceMax + optionalMax) / distance;
        var turn = YawBetween(posPrev - Transform.Position, posCur - Transform.Position);
        angles.Y += Math.Clamp(turn, -maxTurn, maxTurn);
    }

    /// <summary>Turns the rig, which the frame's late step then takes as it finds it.</summary>
    IEnumerator Focus(Vector3 focusPos, float time, bool checkViewPort)
    {
        yield return null;
        timeToFollow = Clock.Time + time + FollowPause;
        var angle = YawBetween(Transform.Forward, focusPos - Transform.Position);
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

    /// <summary>Degrees from -180 to 180.</summary>
    static float WrapAngle(float degrees) => MathF.IEEERemainder(degrees, 360);
}
