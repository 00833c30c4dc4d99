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
    public void InitAnimateFlight(float blend) => OwnFlight.Rest(blend);
    public void AnimateFlight(int animation, float speed) => OwnFlight.Animate(animation, speed);

    /// <summary>The field of view so many seconds into a flight. The last key only marks where the way back to normal begins.</summary>
    public static float FlightFov(List<KeyValuePair<float, FlightPath.CameraData>> keys, float elapsed, float total)
    {
        var next = 0;
        while (next < keys.Count - 1 && keys[next].Key <= elapsed)
            next++;
        var (fromTime, fromFov) = next == 0 ? (0, GroundFov) : (keys[next - 1].Key, keys[next - 1].Value.fov);
        var (toTime, toFov) = next > 0 && next == keys.Count - 1 ? (total, GroundFov) : (keys[next].Key, keys[next].Value.fov);
        return toTime <= fromTime ? toFov : float.Lerp(fromFov, toFov, Math.Clamp((elapsed - fromTime) / (toTime - fromTime), 0, 1));
    }

    /// <summary>The locomotion follows a flight's route; the actor plays the route's keys, leans into curves and leads the camera.</summary>
    sealed class Flight(ZoneCharacterControl self)
    {
        const float MostRoll = 30;

        /// <summary>In the air the camera sinks by so much, in so many seconds.</summary>
        const float CameraSink = 2, SecondsOfSinking = 3;

        /// <summary>So long a flight waits for its mount, which may fail to load.</summary>
        const float LongestWait = 5;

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
        float rollAngle, _waited;
        bool isLockPitch;

        public bool Begin(int pathId, Vector3 offset, float elapsed)
        {
            var locomotion = self.charAi.locomotion;
            if (locomotion.IsFlight && MathF.Abs(locomotion.timeElapsedInPath - elapsed) < 1)
                return true;
            if (locomotion.MoveFlight(locomotion.zoneId, pathId, offset, elapsed, true) != ePathfindResult.Success
                || !Tables.loaderFlightPath!.GetFlightPath(locomotion.zoneId, pathId, out var route))
                return false;
            _waited = 0;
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

        /// <summary>Called in each frame in which the rider does not sit. True once it flies as it is.</summary>
        public bool HasWaited(float dt) => (_waited += dt) > LongestWait;

        public void Reset()
        {
            rollAngle = 0;
            flightAnimationStep = flightEffectStep = flightEventStep = 0;
            Rest(0);
            isLockPitch = false;
        }

        public void Rest(float blend)
        {
            lastFlightAnimation = -1;
            if (self.rideModel != null)
                self.rideModel.AnimateFlight(blend, 1);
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
            if (PassKeys(currentFlightAniKey, ref flightAnimationStep, out var animation))
            {
                isLockPitch = animation.lockPitch;
                Animate(animation.id, animation.aniMoveSpeed);
            }
            if (PassKeys(currentFlightEffectKey, ref flightEffectStep, out var effect) && self.IsMyPC && self._isEnableRender)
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
            var way = locomotion.Position.Equal(locomotion.stepStartPos, NearEnough) ? facing : (locomotion.Position - locomotion.stepStartPos).Normalized();
            if (currentFlightRoll.Count == locomotion.FlightPointCount)
            {
                var eased = (1 - MathF.Cos(locomotion.StepProgress * MathF.PI)) * 0.5f;
                rollAngle = float.Lerp(currentFlightRoll[Math.Max(0, locomotion.idxPrevStep)], currentFlightRoll[locomotion.idxNextStep], eased);
            }
            else
            {
                var turn = float.RadiansToDegrees(MathF.Atan2(facing.X * way.Z - facing.Z * way.X, facing.X * way.X + facing.Z * way.Z));
                rollAngle = Math.Clamp(float.Lerp(rollAngle + turn * dt * 50, 0, MathF.Min(1, dt * 3)), -MostRoll, MostRoll);
            }
            locomotion.FlightForward = Vector3.Lerp(facing, way, 0.9f);
            locomotion.stepStartPos = locomotion.Position;
        }

        void CameraFlightControl()
        {
            if (currentFlightCameraKey.Count == 0)
                return;
            float elapsed = self.charAi.locomotion.timeElapsedInPath, total = self.charAi.locomotion.timeTotalPath;
            var sunk = (elapsed < SecondsOfSinking ? elapsed : MathF.Min(total - elapsed, SecondsOfSinking)) / SecondsOfSinking;
            ZoneCameraMain.Instance.SetCustomCameraView(new Vector3(0, -CameraSink * sunk, 0), Angles.ToRotation(0, 0, 1), FlightFov(currentFlightCameraKey, elapsed, total));
        }

        /// <summary>Unlike the other keys, no talk is skipped.</summary>
        void EventFlightControl()
        {
            while (flightEventStep < currentFlightEventKey.Count && currentFlightEventKey[flightEventStep].Key < self.charAi.locomotion.timeElapsedInPath)
                EventManager.Trigger.GetUnitTrigger().OnPlayerFlightTalk(currentFlightEventKey[flightEventStep++].Value.id);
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
