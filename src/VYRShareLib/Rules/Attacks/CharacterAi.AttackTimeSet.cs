namespace VYRShareLib;

public partial class CharacterAi
{
    /// <summary>Times of one normal attack in milliseconds. Those with the prefix "calc" are adjusted to the character's attack speed, the others are from the table.</summary>
    public class AttackTimeSet
    {
        /// <summary>Least time between the hit and the next attack, in milliseconds.</summary>
        const int LeastGap = 100;
        /// <summary>Least time between the hit and the next attack, as a fraction of the time from the hit to the end of the attack.</summary>
        const float GapShare = 0.3f;

        public int interval, end, apply, applyAdd;
        public bool synced;
        public int calcInterval, calcEnd, calcApply, calcApplyAdd;
        public float aniSpeed = 1;

        /// <summary>Sets the times to those of the table. An action that is no normal attack gets default times.</summary>
        /// <param name="isExWeapon">Whether the main weapon has attacks of its own.</param>
        public void Reset(CharacterStatData charStat, eActionType type, bool isExWeapon)
        {
            var param = charStat.modelData!.GetAttackParam(isExWeapon);
            var step = type.IsNormalAttackAction()
                ? param.GetStep(type)
                : new AttackStep(Interval: 1000, End: 1000, Apply: 500, ApplyAdd: 0, IsSynced: false, Projectile: 0, AddEffect: 0);
            // The second attack has the length of the first one, but its own hit times.
            var length = type == eActionType.Attack2 ? param.GetStep(eActionType.Attack1) : step;
            interval = length.Interval;
            end = length.End;
            apply = step.Apply;
            applyAdd = step.ApplyAdd;
            synced = step.IsSynced;
            SetNormalSpeed();
        }

        void SetNormalSpeed()
        {
            calcInterval = interval;
            calcEnd = end;
            calcApply = apply;
            calcApplyAdd = applyAdd;
            aniSpeed = 1;
        }

        /// <summary>Calculates the times at an attack speed. A synced animation ends with the attack; any other only has to reach the hit in time.</summary>
        /// <param name="attPerAmount">Attack speed in per cent; above 0 is faster.</param>
        public void Calc(short attPerAmount)
        {
            SetNormalSpeed();
            if (attPerAmount == 0)
                return;
            var factor = MathF.Abs(attPerAmount * 0.01f) + 1;
            calcInterval = attPerAmount > 0 ? (int)(interval / factor) : (int)(interval * factor);
            // Slower attacks, and all attacks with an interval of 0.
            if (calcInterval >= interval)
            {
                calcEnd = (int)(factor * end);
                calcApply = (int)(factor * apply);
                calcApplyAdd = (int)(factor * applyAdd);
                aniSpeed = FitAnimation();
                return;
            }
            calcEnd = calcInterval;
            var normalHitAndGap = apply + Math.Max((int)((end - apply) * GapShare), LeastGap);
            if (calcInterval >= normalHitAndGap)
            {
                // The shorter interval leaves enough time for the hit at normal speed.
                aniSpeed = synced ? FitAnimation() : 1;
                return;
            }
            var ratio = calcInterval / (float)normalHitAndGap;
            calcApply = Math.Min(calcInterval, (int)(ratio * apply));
            calcApplyAdd = applyAdd > 0 ? Math.Min(calcInterval, (int)(ratio * applyAdd)) : 0;
            aniSpeed = FitAnimation();
        }

        float FitAnimation() => synced ? Ratio(end, calcEnd) : Ratio(apply, calcApply);

        /// <summary>Returns 1, the normal animation speed, if <paramref name="after"/> is 0.</summary>
        static float Ratio(int before, int after) => after == 0 ? 1 : before / (float)after;
    }
}
