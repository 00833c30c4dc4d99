using Engine;
using VYRShareLib;

namespace VYRClient;

// The states NormalAttack and UseSkill of the player's state machine.
public partial class ZonePlayer
{
    /// <summary>Plays one normal attack, then changes to Idle, which may queue the next attack.</summary>
    sealed class NormalAttackState : StateBase
    {
        public override void OnBegin(ZonePlayer player, PlayerCommand cmd)
        {
            player.isNormalAttackMode = true;
            player.UnRide();
            var target = cmd.GetTarget();
            // Changes to Idle if there is no valid target, for example when this state restarts after an attack.
            if (target == null || !player.IsValidAttackTarget(target).IsOk())
            {
                player.BecomeIdleWithoutCommand();
                return;
            }
            player.MoveStop(bSendPacket: true);
            var ai = player.Ai;
            var attType = ai.DecideNormalAttackType(Clock.Time);
            player.Own.PlayAttackAni(attType, target.Model);
            player.Own.LookAt(target);
            player.SendAttackNormal(attType, target);
            ai.cooldownNormalAttack = ai.AtkIntervalTimeF(attType);
            player.normalAttackAniStartTime = Clock.Time;
            player.fsmStateInfo.EndCurState(afterSeconds: EndOf(ai.GetAttackTimeSet(attType)) * 0.001f);
            cmd.Clear();
        }

        /// <summary>Returns the milliseconds until the character can move or use a skill again.</summary>
        static int EndOf(CharacterAi.AttackTimeSet times)
        {
            var isFaster = times.calcInterval < times.interval;
            // The calcEnd of a faster attack is its whole interval, in which short steps would have no effect. cooldownNormalAttack keeps that interval.
            return isFaster ? Math.Min(times.calcEnd, times.end) : times.calcEnd;
        }
    }

    sealed class SkillState : StateBase
    {
        const float LongestSeconds = 10;

        ZoneCharacterControl? target;
        /// <summary>Index of the skill's next step (<see cref="SkillUnit"/>).</summary>
        int indexSU;

        public override void OnBegin(ZonePlayer player, PlayerCommand cmd)
        {
            player.isNormalAttackMode = true;
            player.UnRide();
            player.MoveStop(bSendPacket: true);
            target = cmd.GetTarget();
            indexSU = 0;
            if (!player.CanSkill(cmd.skill) || !ZoneCharacterControl.IsValidAlive(target))
            {
                // Makes OnUpdate do nothing in this frame.
                player.fsmStateInfo.timeMin = LongestSeconds;
                player.BecomeIdleWithoutCommand();
                return;
            }
            // Makes OnUpdate play the skill's first step in this frame.
            player.fsmStateInfo.timeMin = 0;
            player.fsmStateInfo.EndCurState(afterSeconds: LongestSeconds);
        }

        public override void OnUpdate(ZonePlayer player, PlayerCommand cmd, float delta)
        {
            var isUnitPlaying = player.fsmStateInfo.timeMin > 0;
            if (isUnitPlaying)
                return;
            if (cmd is not { type: ePlayerCommandType.Skill, skill.skillSequence: { } sequence })
            {
                player.NextState(eState.Idle, endTime: 0);
                return;
            }
            var units = sequence.GetUnits(isEx: false);
            if (target == null || !ZoneCharacterControl.IsValidAlive(target) || indexSU >= units.Count)
            {
                player.BecomeIdleWithoutCommand();
                return;
            }
            if (indexSU == 0)
                StartCooldown(sequence);
            var unit = units[indexSU];
            player.UseSkillUnit(sequence, unit, indexSU, target);
            player.fsmStateInfo.timeMin = unit.EndTimeSec / player.Ai.GetSkillSpeedRate(unit.applyAttSpeedRate);
            indexSU++;
        }

        public override void OnEnd(ZonePlayer player, PlayerCommand cmd)
        {
            if (player.Own.Model != null)
                player.Own.Model.PlayAniBool(eAniTrigger.NextSkill, false);
        }

        static void StartCooldown(SkillSequence sequence)
        {
            var skills = SkillManager.instance;
            var wholeSeconds = (long)sequence.CoolTimeSec;
            if (!skills.CheatSkill)
                skills.SkillSlot?.SetSkillCoolDown(sequence.skillSlot, wholeSeconds);
            ShowSkillUse(sequence.id);
        }
    }

    void UseSkillUnit(SkillSequence sequence, SkillUnit unit, int index, ZoneCharacterControl target)
    {
        Own.PlayAniSkill(sequence, index, unit, target.Model);
        if (unit.IsTrackingTarget)
            Own.LookAt(target);
        EffectManager.PlayEffect(unit.effectId, Own.Object);

        var place = Locomotion.MakeLocation(bNodeIndex: true);
        if (unit.IsMoveSkill && SkillHelper.GetSkillMoveDest(Ai, target.GetCharacterAi(), unit, out var dest, out _, out _))
        {
            // The absolute value of moveParam selects the easing curve of the movement.
            Own.StartAccelMove(MathF.Abs(unit.moveParam), dest.clampedPosition, unit.EndTimeSec);
            place = new VYRVector(dest.clampedPosition, Locomotion.Forward.GetAngle(), dest.node!.nodeIndex);
        }
        SendBattleCommand(eActionType.SkillUse, target, place, sequence.id);
    }
}
