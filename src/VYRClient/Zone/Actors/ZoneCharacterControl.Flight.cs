using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Flights over a route.
public partial class ZoneCharacterControl
{
    const float GroundFov = 50;

    Flight? _flight;

    Flight OwnFlight => _flight ??= new(this);

    /// <param name="offset">Where beside the route it lands.</param>
    /// <param name="elapsed">For how many seconds it has been flying.</param>
    public bool MoveFlight(int pathId, Vector3 offset, float elapsed) => OwnFlight.Begin(pathId, offset, elapsed);

    public void InitAnimationFlight() => OwnFlight.Reset();
    public void InitAnimateFlight(float blend) => OwnFlight.ResetAnimation(blend);
    public void AnimateFlight(int animation, float speed) => OwnFlight.Animate(animation, speed);

    /// <summary>The field of view so many seconds into a flight. The last key only marks where the way back to normal begins.</summary>
    public static float FlightFov(List<KeyValuePair<float, FlightPath.CameraData>> keys, float elapsed, float total)
    {
        var next = 0;
        while (next < keys.Count - 1 && keys[next].Key <= elapsed)
            next++;
        var fromTime = 0f;
        var fromFov = GroundFov;
        if (next > 0)
        {
            fromTime = keys[next - 1].Key;
            fromFov = keys[next - 1].Value.fov;
        }
        var toTime = keys[next].Key;
        var toFov = keys[next].Value.fov;
        if (next > 0 && next == keys.Count - 1)
        {
            toTime = total;
            toFov = GroundFov;
        }
        if (toTime <= fromTime)
            return toFov;
        var progress = Math.Clamp((elapsed - fromTime) / (toTime - fromTime), 0, 1);
        return float.Lerp(fromFov, toFov, progress);
    }

    /// <summary>The locomotion follows a flight's route; the actor plays the route's keys, leans into curves and leads the camera.</summary>
    sealed class Flight(ZoneCharacterControl self)
    {
        const float MostRoll = 30, RollPerTurn = 50, LevellingRate = 3;

        /// <summary>In the air the camera sinks by so much, in so many seconds.</summary>
        const float CameraSink = 2, SecondsOfSinking = 3;

        /// <summary>So long a flight waits for its mount, which may fail to load.</summary>
        const float LongestWaitSeconds = 5;

        /// <summary>Animations up to this number are places in the mount's flight blend; the others are triggers.</summary>
        const int LastFlightBlend = 2;

        List<KeyValuePair<float, FlightPath.AnimationData>> currentFlightAniKey = [];
        List<KeyValuePair<float, FlightPath.EffectData>> currentFlightEffectKey = [];
        List<KeyValuePair<float, FlightPath.CameraData>> currentFlightCameraKey = [];
        List<KeyValuePair<float, FlightPath.EventData>> currentFlightEventKey = [];
        List<float> currentFlightRoll = [];

        // The next key of each kind.
        int flightAnimationStep, flightEffectStep, flightEventStep;
        int lastFlightAnimation = -1;
        float rollAngle, _waitedSeconds;
        bool isLockPitch;

        public bool HasWaitedLongEnough => _waitedSeconds > LongestWaitSeconds;

        public bool Begin(int pathId, Vector3 offset, float elapsed)
        {
            var locomotion = self.charAi.locomotion;
            if (locomotion.IsFlight && MathF.Abs(locomotion.timeElapsedInPath - elapsed) < 1)
                return true;
            var result = locomotion.MoveFlight(locomotion.zoneId, pathId, offset, elapsed, isCalcForward: true);
            if (result != ePathfindResult.Success || !Tables.loaderFlightPath!.GetFlightPath(locomotion.zoneId, pathId, out var route))
                return false;
            _waitedSeconds = 0;
            currentFlightRoll = route.roll;
            currentFlightAniKey = route.aniTimes;
            currentFlightEffectKey = route.effectTimes;
            currentFlightCameraKey = route.cameraTimes;
            currentFlightEventKey = route.eventTimes;

            var landing = route.vectorPath[^2] + offset;
            var ground = landing;
            if (ZoneManager.Instance.CalcNavHeight(ref ground))
                locomotion.rndHeight = ground.Y - landing.Y;
            return true;
        }

        /// <summary>Called in each frame in which the rider does not sit.</summary>
        public void Wait(float dt) => _waitedSeconds += dt;

        public void Reset()
        {
            rollAngle = 0;
            flightAnimationStep = 0;
            flightEffectStep = 0;
            flightEventStep = 0;
            ResetAnimation(blend: 0);
            isLockPitch = false;
        }

        public void ResetAnimation(float blend)
        {
            lastFlightAnimation = -1;
            if (self.rideModel != null)
                self.rideModel.AnimateFlight(blend, aniSpeed: 1);
        }

        public void Animate(int animation, float speed)
        {
            if (self.rideModel == null)
                return;
            if (animation == lastFlightAnimation)
            {
                self.rideModel.AnimateFlightSpeed(speed);
            }
            else if (animation is >= 0 and <= LastFlightBlend)
            {
                self.rideModel.AnimateFlight(animation + 0.1f, speed);
            }
            else
            {
                self.rideModel.PlayAnimation((eAniTrigger)animation);
                self.rideModel.AnimateFlightSpeed(speed);
            }
            lastFlightAnimation = animation;
        }

        public void Step(float dt)
        {
            self.charAi.locomotion.debugDest = self.charAi.position;
            AnimationFlightControl();
            CalculateFlightRoll(dt);
            if (!self.IsMyPC)
                return;
            CameraFlightControl();
            EventFlightControl();
        }

        void AnimationFlightControl()
        {
            var hasNewAnimation = PassKeys(currentFlightAniKey, ref flightAnimationStep, out var animation);
            if (hasNewAnimation)
            {
                isLockPitch = animation.lockPitch;
                Animate(animation.id, animation.aniMoveSpeed);
            }
            var hasNewEffect = PassKeys(currentFlightEffectKey, ref flightEffectStep, out var effect);
            if (hasNewEffect && self.IsMyPC && self._isEnableRender)
            {
                if (effect.attachModel)
                    EffectManager.PlayEffect(effect.id, self.Object);
                else
                    EffectManager.PlayEffect(effect.id, effect.position);
            }
            if (self.rideModel != null)
                self.rideModel.Transform.LocalAngles = new Vector3(0, 0, float.IsNaN(rollAngle) ? 0 : rollAngle);
            self.Transform.Forward = isLockPitch ? self.charAi.forward : self.charAi.locomotion.FlightForward;
            self.Transform.Position = self.charAi.position;
        }

        void CalculateFlightRoll(float dt)
        {
            var locomotion = self.charAi.locomotion;
            var facing = locomotion.FlightForward;
            var isStill = locomotion.Position.Equal(locomotion.stepStartPos, NearEnough);
            var direction = isStill ? facing : (locomotion.Position - locomotion.stepStartPos).Normalized();
            if (currentFlightRoll.Count == locomotion.FlightPointCount)
            {
                var from = currentFlightRoll[Math.Max(0, locomotion.idxPrevStep)];
                var to = currentFlightRoll[locomotion.idxNextStep];
                var eased = (1 - MathF.Cos(locomotion.StepProgress * MathF.PI)) * 0.5f;
                rollAngle = float.Lerp(from, to, eased);
            }
            else
            {
                var cross = facing.X * direction.Z - facing.Z * direction.X;
                var dot = facing.X * direction.X + facing.Z * direction.Z;
                var turnDegrees = float.RadiansToDegrees(MathF.Atan2(cross, dot));
                var banked = rollAngle + turnDegrees * dt * RollPerTurn;
                var levelled = float.Lerp(banked, 0, MathF.Min(1, dt * LevellingRate));
                rollAngle = Math.Clamp(levelled, -MostRoll, MostRoll);
            }
            locomotion.FlightForward = Vector3.Lerp(facing, direction, 0.9f);
            locomotion.stepStartPos = locomotion.Position;
        }

        void CameraFlightControl()
        {
            if (currentFlightCameraKey.Count == 0)
                return;
            var elapsed = self.charAi.locomotion.timeElapsedInPath;
            var total = self.charAi.locomotion.timeTotalPath;
            var sinkingSeconds = elapsed < SecondsOfSinking ? elapsed : MathF.Min(total - elapsed, SecondsOfSinking);
            var offset = new Vector3(0, -CameraSink * (sinkingSeconds / SecondsOfSinking), 0);
            ZoneCameraMain.Instance.SetCustomCameraView(offset, Angles.ToRotation(0, 0, 1), FlightFov(currentFlightCameraKey, elapsed, total));
        }

        /// <summary>Unlike the other keys, no talk is skipped.</summary>
        void EventFlightControl()
        {
            while (flightEventStep < currentFlightEventKey.Count && currentFlightEventKey[flightEventStep].Key < self.charAi.locomotion.timeElapsedInPath)
            {
                var talk = currentFlightEventKey[flightEventStep].Value;
                flightEventStep++;
                EventManager.Trigger.GetUnitTrigger().OnPlayerFlightTalk(talk.id);
            }
        }

        /// <summary>Steps over the keys whose time has come. False when there is none.</summary>
        bool PassKeys<T>(List<KeyValuePair<float, T>> keys, ref int step, out T last) where T : struct
        {
            var before = step;
            while (step < keys.Count && keys[step].Key < self.charAi.locomotion.timeElapsedInPath)
                step++;
            last = step > before ? keys[step - 1].Value : default;
            return step > before;
        }
    }
}
