/*
 * Checks the attack timing that a character derives from its AttackParam and its attack rate, and
 * the order of attacks in a chain. Fighter gives a character from Actors known times for two
 * attacks, and SetAttackRate then rescales them. Times are whole numbers with fractions cut off,
 * while animation speeds are ratios of the normal time to the rescaled one.
 */
using VYRShareLib;

namespace VYRShareLibTests.Rules;

public class AttackTimeTests
{
    static CharacterAi Fighter(Action<AttackParam>? change = null, bool synced = false)
    {
        var actor = Actors.Make();
        // The interval and end of the second attack are set to the odd values 1 and 2 so that a
        // test notices if they are used.
        var param = new AttackParam
        {
            AtkIntervalTime1 = 1000, AtkEndTime1 = 800, AtkApplyTime1 = 400, syncedAni1 = synced, projectile1 = 7, atkAddEffectID1 = 9, atkEffectID1 = 11,
            AtkIntervalTime2 = 1, AtkEndTime2 = 2, AtkApplyTime2 = 300, AtkApplyAddTime2 = 600,
        };
        // The change has to come before SetWeaponAttackInfo, which makes the character take up the
        // new parameters.
        change?.Invoke(param);
        ((NonPlayerModelData)actor.modelData).attackParam = param;
        actor.SetWeaponAttackInfo(false);
        return actor;
    }

    /// <summary>
    /// A faster attack divides the interval, 1000 / 1.2 = 833, and its end moves to the interval.
    /// The hit stays at 400 unless the interval gets too short for it, as with 384 of 500. A slower
    /// attack multiplies all three times by 1.5 for -50. The animation follows the hit time, 400 /
    /// 384, or the end time if synced, 800 / 500.
    /// </summary>
    [Theory]
    [InlineData(0, true, 1000, 800, 400, 1f)]
    [InlineData(100, false, 500, 500, 384, 400 / 384f)]
    [InlineData(100, true, 500, 500, 384, 800 / 500f)]
    [InlineData(20, false, 833, 833, 400, 1f)]
    [InlineData(20, true, 833, 833, 400, 800 / 833f)]
    [InlineData(-50, false, 1500, 1200, 600, 400 / 600f)]
    [InlineData(-50, true, 1500, 1200, 600, 800 / 1200f)]
    public void Attack_speed_shortens_or_stretches_an_attack(int speed, bool synced, int interval, int end, int apply, float animation)
    {
        var actor = Fighter(synced: synced);
        // The result tells whether the rate changed, so 0 on a new character and a repeated value
        // both return false.
        Assert.Equal(speed != 0, actor.SetAttackRate(speed));
        Assert.False(actor.SetAttackRate(speed));
        const eActionType first = eActionType.Attack1;
        Assert.Equal(interval, actor.AtkIntervalTime(first));
        Assert.Equal(end, actor.AtkEndTime(first));
        Assert.Equal(apply, actor.AtkApplyTime(first));
        Assert.Equal(animation, actor.AtkAniSpeed(first));
    }

    [Fact]
    public void The_second_attack_has_the_length_of_the_first_and_its_own_hit_times()
    {
        var actor = Fighter();
        const eActionType second = eActionType.Attack2;
        Assert.Equal(1000, actor.AtkIntervalTime(second));
        Assert.Equal(800, actor.AtkEndTime(second));
        Assert.Equal(300, actor.AtkApplyTime(second));
        Assert.Equal(600, actor.AtkApplyAddTime(second));
        // A rate of 200 gives 1000 / 3 = 333. The later hit, at 600, would fall outside that and
        // is held at 333.
        actor.SetAttackRate(200);
        Assert.Equal(333, actor.AtkIntervalTime(second));
        Assert.Equal(333, actor.AtkEndTime(second));
        Assert.Equal(222, actor.AtkApplyTime(second));
        Assert.Equal(333, actor.AtkApplyAddTime(second));
        Assert.Equal(actor.GetAttackTimeSet(eActionType.Attack1), actor.GetAttackTimeSet(eActionType.SkillUse));
        // An attack without a hit keeps the normal speed of its animation.
        Assert.Equal(1, actor.AtkAniSpeed(eActionType.Attack3));
        // An action that is no attack, such as Dead, gives effect id 0 and does not throw.
        Assert.Equal((7, 0, 0), (actor.GetProjectileEffectID(eActionType.Attack1), actor.GetProjectileEffectID(eActionType.Dead), actor.GetAniEffectID(eActionType.Dead)));
        Assert.Equal(11, actor.GetAniEffectID(eActionType.Attack1));
        Assert.Equal(9, CharacterAi.GetAniEffectID(((NonPlayerModelData)actor.modelData).attackParam, eActionType.Attack1, 1, awaken: false));
        // The result fits 1 + 200 / 100 × 0.5 = 2. The opposite rate of -200 gives 0.5, so the
        // speed does not drop to zero.
        Assert.Equal(2, actor.GetSkillSpeedRate(0.5f));
        actor.SetAttackRate(-200);
        Assert.Equal(0.5f, actor.GetSkillSpeedRate(0.5f));
    }

    /// <summary>
    /// Calls come at multiples of the given seconds. A new character counts as having made its
    /// first attack at time 0, so the first call at 2.9 already gives 2. The third attack joins the
    /// chain only when it has an end time. A gap of 3.5 seconds restarts at 1 each time.
    /// </summary>
    [Theory]
    [InlineData(0, 2.9f, "2 1 2 1 2")]
    [InlineData(500, 2.9f, "2 3 1 2 3")]
    [InlineData(0, 3.5f, "1 1 1 1 1")]
    public void Attack_chain_restarts_after_its_last_attack_or_a_pause(short thirdEnd, float seconds, string expected)
    {
        var actor = Fighter(param => param.AtkEndTime3 = thirdEnd);
        Assert.Equal(expected, string.Join(" ", Enumerable.Range(1, 5).Select(i => (int)actor.DecideNormalAttackType(i * seconds))));
    }
}
