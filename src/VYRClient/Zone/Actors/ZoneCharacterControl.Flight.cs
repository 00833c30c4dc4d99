using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Flights along a fixed route.
public partial class ZoneCharacterControl
{
    const float GroundFov = 50;

    Flight? _flight;

    Flight CharacterFlight => _flight ??= new(this);

    /// <param name="offset">vector from the end of the route to the landing point</param>
    /// <param name="elapsed">seconds since the start of the flight</param>
    /// <returns>false if the route does not exist, or the flight is already over</returns>
    public bool MoveFlight(int pathId, Vector3 offset, float elapsed) => CharacterFlight.Begin(pathId, offset, elapsed);

    public void InitAnimationFlight() => CharacterFlight.Reset();
    [PublicAPI] public void InitAnimateFlight(float blend) => CharacterFlight.ResetAnimation(blend);
    [PublicAPI] public void AnimateFlight(int animation, float speed) => CharacterFlight.Animate(animation, speed);

    /// <summary>Returns the camera's field of view during a flight, in degrees.</summary>
    /// <param name="elapsed">seconds since the start of the flight</param>
    /// <param name="total">length of the flight in seconds</param>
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
        // After the second-last key, returns to GroundFov, and ignores the last key.
        var returnsToGroundFov = next > 0 && next == keys.Count - 1;
        if (returnsToGroundFov)
        {
            toTime = total;
            toFov = GroundFov;
        }
        if (toTime <= fromTime)
            return toFov;
        var progress = Math.Clamp((elapsed - fromTime) / (toTime - fromTime), 0, 1);
        return float.Lerp(fromFov, toFov, progress);
    }

    /// <summary>Moves the character's object along its flight route, with the route's animations, effects and camera.</summary>
    sealed class Flight(ZoneCharacterControl self)
    {
        /// <summary>Largest roll angle in degrees, roll speed per degree of turn, and levelling rate per second.</summary>
        const float MostRoll = 30, RollPerTurn = 50, LevellingRate = 3;

        /// <summary>Metres that the camera sinks after take-off, and seconds that it needs.</summary>
        const float CameraSink = 2, SecondsOfSinking = 3;

        /// <summary>Fraction of the remaining turn that the character completes in each frame.</summary>
        const float TurnPerStep = 0.9f;

        /// <summary>Seconds for which a flight waits for its mount, which may fail to load.</summary>
        const float LongestWaitSeconds = 5;

        /// <summary>Animations up to this number are positions in the mount's flight blend tree; higher ones are triggers.</summary>
        const int LastFlightBlend = 2;

        List<KeyValuePair<float, FlightPath.AnimationData>> currentFlightAniKey = [];
        List<KeyValuePair<float, FlightPath.EffectData>> currentFlightEffectKey = [];
        List<KeyValuePair<float, FlightPath.CameraData>> currentFlightCameraKey = [];
        List<KeyValuePair<float, FlightPath.EventData>> currentFlightEventKey = [];
        List<float> currentFlightRoll = [];

        // Indexes of the next keyframe for animations, effects and events.
        int flightAnimationStep, flightEffectStep, flightEventStep;
        int lastFlightAnimation = -1;
        float rollAngle, _waitedSeconds;
        bool isLockPitch;

        public bool HasWaitedLongEnough => _waitedSeconds > LongestWaitSeconds;

        public bool Begin(int pathId, Vector3 offset, float elapsed)
        {
            var locomotion = self.charAi.locomotion;
            // Keeps the current flight if it is less than a second off the server's time.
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

            // Uses the second-last point, because the flight ends there and never reaches the last point.
            var landing = route.vectorPath[^2] + offset;
            var ground = landing;
            // Shifts the whole flight vertically, so that it ends on the ground.
            if (ZoneManager.Instance.CalcNavHeight(ref ground))
                locomotion.rndHeight = ground.Y - landing.Y;
            return true;
        }

        /// <summary>Adds a frame's time to the wait for the mount.</summary>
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

        /// <param name="animation">0, 1 or 2 to flap, glide or dive; a higher number is an <see cref="eAniTrigger"/></param>
        /// <param name="speed">playback speed</param>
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
                // Adds 0.1, because the positions in the blend tree are 0.1, 1.1 and 2.1.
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
            // Shows the route's speech texts that are due now.
            EventFlightControl();
        }

        void AnimationFlightControl()
        {
            var hasNewAnimation = TakeLastDueKey(currentFlightAniKey, ref flightAnimationStep, out var animation);
            if (hasNewAnimation)
            {
                isLockPitch = animation.lockPitch;
                Animate(animation.id, animation.aniMoveSpeed);
            }
            var hasNewEffect = TakeLastDueKey(currentFlightEffectKey, ref flightEffectStep, out var effect);
            if (hasNewEffect && self.IsMyPC && self._isEnableRender)
            {
                if (effect.attachModel)
                    EffectManager.PlayEffect(effect.id, self.Object);
                else
                    EffectManager.PlayEffect(effect.id, effect.position);
            }
            // rollAngle is NaN if the route's file contains an invalid angle.
            var roll = float.IsNaN(rollAngle) ? 0 : rollAngle;
            if (self.rideModel != null)
                self.rideModel.Transform.LocalAngles = new Vector3(0, 0, roll);
            self.Transform.Forward = isLockPitch ? self.charAi.forward : self.charAi.locomotion.FlightForward;
            self.Transform.Position = self.charAi.position;
        }

        /// <summary>Updates the roll angle, and turns the character along its route.</summary>
        void CalculateFlightRoll(float dt)
        {
            var locomotion = self.charAi.locomotion;
            var facing = locomotion.FlightForward;
            var isStill = locomotion.Position.Equal(locomotion.stepStartPos, NearEnough);
            var direction = isStill ? facing : (locomotion.Position - locomotion.stepStartPos).Normalized();
            // Uses the route's roll angles if the route has one for each point.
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
            // Turns the character without regard to dt, because each step already makes almost the whole turn.
            locomotion.FlightForward = Vector3.Lerp(facing, direction, TurnPerStep);
            // Stores the position from which CalculateFlightRoll measures the direction in the next frame.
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
            // The follow camera ignores the rotation, so its value does not matter.
            var ignoredRotation = Angles.ToRotation(0, 0, 1);
            ZoneCameraMain.Instance.SetCustomCameraView(offset, ignoredRotation, FlightFov(currentFlightCameraKey, elapsed, total));
        }

        /// <summary>Shows all speech texts that are due.</summary>
        void EventFlightControl()
        {
            while (flightEventStep < currentFlightEventKey.Count && currentFlightEventKey[flightEventStep].Key < self.charAi.locomotion.timeElapsedInPath)
            {
                var talk = currentFlightEventKey[flightEventStep].Value;
                flightEventStep++;
                EventManager.Trigger.GetUnitTrigger().OnPlayerFlightTalk(talk.id);
            }
        }

        /// <summary>Gets the last due key, and skips earlier ones. False if no new key is due.</summary>
        bool TakeLastDueKey<T>(List<KeyValuePair<float, T>> keys, ref int step, out T last) where T : struct
        {
            var before = step;
            while (step < keys.Count && keys[step].Key < self.charAi.locomotion.timeElapsedInPath)
                step++;
            last = step > before ? keys[step - 1].Value : default;
            return step > before;
        }
    }
}
