using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Moves the visible character smoothly to the position of its Locomotion, and keeps it on the ground.
public partial class ZoneCharacterControl
{
    const float LongestOwnFrame = 0.3f;
    const float NearEnough = 0.01f, FarthestGlide = 10, GlideRate = 15;

    /// <summary>Sine of the steepest slope to which a mount tilts.</summary>
    const float SteepestLean = 0.7f;

    /// <summary>Largest tolerated distance to the server's position on each axis, in seconds of walking.</summary>
    const float SyncSeconds = 0.15f;

    const float TurnRadiansPerSecond = 10, TurnedEnough = 5 * MathF.PI / 180;

    /// <summary>Whether the character's animation lets it move.</summary>
    public bool updateLocomotion;

    RemoteController.Function? funcAccelMove;
    float timeElapsedAccelMove, timeEndAccelMove;
    Coroutine? _coTurnAngle;

    /// <summary>Moves the character if its animation allows that. A flight starts without its mount if the mount loads too slowly.</summary>
    public void EachFrame()
    {
        var isWaitingForMount = !updateLocomotion && charAi.locomotion.IsFlight;
        if (isWaitingForMount)
            CharacterFlight.Wait(Clock.SmoothDelta);
        if (updateLocomotion || (isWaitingForMount && CharacterFlight.HasWaitedLongEnough))
            UpdateLocomotion();
    }

    public void UpdateLocomotion()
    {
        var locomotion = charAi.locomotion;
        var wasFlying = locomotion.IsFlight;
        var dt = IsMyPC ? MathF.Min(LongestOwnFrame, Clock.SmoothDelta) : Clock.SmoothDelta;
        if (wasFlying && IsMyPC)
        {
            GameManager.Instance.SafeBatteryOff();
            // Pauses the player's flight until the loading screen fades out.
            if (!SceneLoader.IsEndingUnloadLoadingScene)
                dt = 0;
        }

        var goesOn = locomotion.Update(dt, charAi.GetMoveSpeed(), ZoneManager.Instance.ChracterAiList);
        if (wasFlying && !goesOn)
            UnRide(restoresView: true);
        if (locomotion.IsFlight)
        {
            CharacterFlight.Step(dt);
            return;
        }
        AnimateMove(locomotion.IsStop ? 0 : charAi.GetMoveSpeed());
        UpdateTransform(locomotion.Position, isLerp: true);
        LerpForward(locomotion.Forward);
    }

    /// <summary>Moves the character onto the ground at a position.</summary>
    /// <param name="isLerp">true to approach a near position over several calls, false to move there at once</param>
    public void UpdateTransform(Vector3 target, bool isLerp)
    {
        if (charAi.locomotion.IsFlight || !Object.Active)
            return;
        var position = Transform.Position;
        var distance = position.Distance2D(target);
        if (isLerp && distance < NearEnough)
            return;
        target = OnGround(target, position.Y);
        if (target == position)
            return;
        var isGliding = isLerp && distance <= FarthestGlide;
        Transform.Position = isGliding ? Vector3.Lerp(position, target, MathF.Min(1, Clock.SmoothDelta * GlideRate)) : target;
    }

    public void LocateTransform(Vector3 position, Vector3 forward)
    {
        Transform.Position = OnGround(position, Transform.Position.Y);
        Transform.Forward = forward;
    }

    /// <summary>Moves the character vertically onto the ground.</summary>
    public void UpdateCharacterAltitudeForce() => Transform.Position = OnGround(Transform.Position, Transform.Position.Y);

    /// <summary>Turns the character a little towards a direction. Call this in each frame.</summary>
    public void LerpForward(Vector3 forward)
    {
        // Tilts the mount with the ground. At scale 1, a mount is 2 m long.
        if (rideModel != null)
            forward = LeanWithGround(forward, halfLength: rideModel.ModelScale);
        // Ignores the character's current tilt. On level ground, the tilt of an earlier slope therefore stays.
        var current = Transform.Forward.Flat().Normalized();
        if (forward.Equal2D(current, NearEnough) || forward.Equal2D(Vector3.Zero, 1e-5f))
            return;
        // Turns faster for larger angles: turnRate goes from 4 to 6.
        var turnRate = 5 - Vector3.Dot(current, forward);
        var fraction = MathF.Min(1, Clock.SmoothDelta * turnRate);
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, Angles.LookRotation(forward, Vector3.UnitY), fraction);
    }

    public void AnimateMove(float curSpeed)
    {
        if (mModel == null || charAi.IsDead())
            return;
        if (rideModel == null)
            mModel.AnimateMove(curSpeed);
        else if (!IsFlight)
            rideModel.AnimateMove(curSpeed);
    }

    /// <summary>Sets the character's position at once, and moves its model there smoothly.</summary>
    /// <param name="funcParam">number of the easing curve, or 0 to move the model at once too</param>
    /// <param name="tEnd">duration in seconds</param>
    public void StartAccelMove(float funcParam, Vector3 destination, float tEnd)
    {
        var locomotion = charAi.locomotion;
        funcAccelMove = funcParam == 0 ? null : RemoteController.Ease(funcParam);
        timeElapsedAccelMove = 0;
        timeEndAccelMove = tEnd;
        locomotion.stepStartPos = locomotion.Position;
        locomotion.Locate(destination, locomotion.Forward, force: true);
    }

    public void UpdateAccelMove()
    {
        var locomotion = charAi.locomotion;
        if (funcAccelMove is null)
        {
            // Avoids UpdateTransform's expensive search for the ground while the character stands still.
            if (!Transform.Position.Equal2D(locomotion.Position, 1e-5f))
                UpdateTransform(locomotion.Position, isLerp: false);
            return;
        }
        timeElapsedAccelMove += Clock.SmoothDelta;
        var progress = funcAccelMove(0, 1, timeElapsedAccelMove, timeEndAccelMove);
        UpdateTransform(Locomotion.LerpPosition(locomotion.stepStartPos, locomotion.Position, progress), isLerp: true);
        if (timeElapsedAccelMove >= timeEndAccelMove)
            funcAccelMove = null;
    }

    /// <summary>Applies the server's direction, and its position if the difference is too large.</summary>
    public void SyncPosition(VYRVector position)
    {
        var locomotion = charAi.locomotion;
        if (!locomotion.Position.Equal2D((Vector3)position, charAi.GetMoveSpeed() * SyncSeconds))
            locomotion.Locate(position, force: false);
        locomotion.Forward = position.GetFoward();
    }

    /// <summary>Moves the character to a position that the server sends.</summary>
    /// <param name="isCorrection">whether the server has refused the player's own move</param>
    public void MovePosition(VYRVector position, bool isStop, bool isCorrection)
    {
        var locomotion = charAi.locomotion;
        // Moves a character without a model to its destination at once.
        if (mModel == null)
            locomotion.Locate(position, force: false);
        else if (charAi.IsAlive())
            CancelSkillAnimation(mModel);

        if (IsMyPC && isCorrection)
        {
            locomotion.Locate(position, force: false);
            UpdateTransform(locomotion.Position, isLerp: false);
            return;
        }
        var speed = charAi.GetMoveSpeed();
        var isMoving = locomotion.MoveSimpleStraight(position, speed, isStop);
        AnimateMove(isMoving ? speed : 0);
    }

    [PublicAPI]
    public void OnChase(int targetZid)
    {
        if (SetTargetCur(targetZid))
            AttackEvent?.Invoke(TargetCur.Get()!, randomSeedValue: targetZid + (int)charAi.position.X + (int)charAi.position.Z);
    }

    [PublicAPI]
    public Vector3 DirTo(ZoneCharacterControl other)
    {
        var offset = other.Transform.Position - Transform.Position;
        return offset != Vector3.Zero ? offset.Normalized() : Transform.Forward;
    }

    public void LookAt(ZoneCharacterControl? target)
    {
        if (CanFace(target))
            LookAt(target.mModel!.Transform.Position);
    }

    public void LookAt(Vector3 position) => RotateTarget(position - charAi.position);

    public void RotateTarget(Vector3 direction)
    {
        charAi.locomotion.Forward = direction;
        Transform.Forward = charAi.forward;
    }

    /// <param name="turnning">whether to turn over several frames instead of at once</param>
    public void LooksTarget(ZoneCharacterControl? target, bool turnning)
    {
        StopCoroutine(_coTurnAngle);
        _coTurnAngle = null;
        if (!turnning)
            LookAt(target);
        else if (CanFace(target))
            _coTurnAngle = StartCoroutine(TurnTowards(target, target.createId));
    }

    IEnumerator TurnTowards(ZoneCharacterControl target, uint targetId)
    {
        while (mModel != null)
        {
            if (!IsSameCharacter(target, targetId))
                yield break;
            var forward = charAi.forward;
            var toTarget = (target.charAi.position - charAi.position).Flat();
            var angle = MathF.Atan2(Vector3.Cross(forward, toTarget).Y, Vector3.Dot(forward, toTarget));
            if (MathF.Abs(angle) <= TurnedEnough)
                break;
            var mostPerFrame = Clock.Delta * TurnRadiansPerSecond;
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Math.Clamp(angle, -mostPerFrame, mostPerFrame));
            RotateTarget(Vector3.Transform(forward, turn));
            yield return null;
        }
        LookAt(target);
    }

    bool CanFace([NotNullWhen(true)] ZoneCharacterControl? target) => target != null && target != this && target.mModel != null;

    /// <summary>Whether the pooled actor still shows the character with this <paramref name="createId"/>.</summary>
    static bool IsSameCharacter([NotNullWhen(true)] ZoneCharacterControl? actor, uint createId) => IsValidZcc(actor) && actor.createId == createId;

    void ResumeMoveAnimation()
    {
        if (charAi.locomotion.IsMoving)
            AnimateMove(charAi.GetMoveSpeed());
    }

    Vector3 LeanWithGround(Vector3 forward, float halfLength)
    {
        var middle = Transform.Position;
        var front = OnGround(middle + forward * halfLength, middle.Y);
        var back = OnGround(middle - forward * halfLength, middle.Y);
        var slope = (front - back).Normalized();
        return MathF.Abs(slope.Y) <= SteepestLean ? slope : forward;
    }

    static Vector3 OnGround(Vector3 point, float heightWithoutGround)
    {
        point.Y = heightWithoutGround;
        if (ZoneManager.IsInstall)
            ZoneManager.Instance.CalcNavHeight(ref point);
        return point;
    }
}
