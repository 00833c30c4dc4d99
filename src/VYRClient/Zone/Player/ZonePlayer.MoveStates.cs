using VYRShareLib;

namespace VYRClient;

/// <summary>The states in which the character takes commands, and death.</summary>
public partial class ZonePlayer
{
    abstract class StateBase
    {
        protected const float ForEver = float.MaxValue;

        public virtual void OnBegin(ZonePlayer player, PlayerCommand cmd) { }
        public virtual void OnEnd(ZonePlayer player, PlayerCommand cmd) { }
        public virtual void OnUpdate(ZonePlayer player, PlayerCommand cmd, float delta) { }
    }

    sealed class IdleState : StateBase
    {
        public override void OnBegin(ZonePlayer player, PlayerCommand cmd) => player.fsmStateInfo.EndCurState(ForEver);

        public override void OnUpdate(ZonePlayer player, PlayerCommand cmd, float delta)
        {
            if (player.DecideNextState() || player.ProcessCommandAutoPlay(player.curAutoPlay) || !player.isNormalAttackMode)
                return;
            var provoker = player.GetProvokeTarget(player.curEnemy.Get());
            if (provoker != null)
                player.curEnemy.Set(provoker);
            var enemy = player.curEnemy.Get();
            if (enemy != null && player.CanNormalAttack())
                player.CommandNormalAttack(enemy, true);
        }
    }

    sealed class MoveState : StateBase
    {
        public override void OnBegin(ZonePlayer player, PlayerCommand cmd)
        {
            player.isNormalAttackMode = false;
            if (cmd.IsManualCommand())
                player.RepositionAutoBattleGround();
            if ((player.isHoldMode && cmd.auto) || !player.Ai.CanMove())
            {
                player.BecomeIdle();
                return;
            }
            player.fsmStateInfo.EndCurState(ForEver);
            switch (cmd.moveType)
            {
                case eMoveMethod.Stop:
                    player.MoveStop(true);
                    if (!cmd.auto)
                        player.ShowHoldModeMessege();
                    break;
                case eMoveMethod.Directional:
                    player.MoveDest(cmd.dest, ePathfindMethod.Directional, true);
                    break;
                case eMoveMethod.Normal or eMoveMethod.Long or eMoveMethod.AutoLong:
                    player.MoveStop(false);
                    player.MoveDest(cmd.dest, cmd.moveType == eMoveMethod.AutoLong ? ePathfindMethod.PathFindByLinePath : ePathfindMethod.PathFind, true);
                    break;
            }
        }

        public override void OnUpdate(ZonePlayer player, PlayerCommand cmd, float delta)
        {
            player.CheckPickingZcc();
            if (cmd.type != ePlayerCommandType.Move)
                player.NextState(eState.Idle, 0);
            else if (player.DecideNextState())
                return;
            // Auto play would ask for the same walk for ever.
            else if (player.Legs.HasNoWay)
            {
                Refuse("UIBattleMsgNoMove");
                GiveUp(player, cmd.auto);
            }
            else if (!player.Ai.CanMove() || player.Legs.IsStop || (cmd.auto && player.ProcessCommandAutoPlay(player.curAutoPlay)))
            {
                // He hunts on where the player has led him.
                if (!cmd.auto)
                    player.RepositionAutoBattleGround();
                player.BecomeIdle();
            }
            else if (player.Legs.IsUnReachable || player.Legs.IsDestOccupy)
            {
                // A button or link has led him there, and only somebody else stands on the very spot.
                if (player.Legs.IsUnReachable || cmd.moveType != eMoveMethod.AutoLong)
                    Refuse("UIBattleMsgNoMove");
                GiveUp(player, player.Legs.IsUnReachable);
            }
        }

        static void GiveUp(ZonePlayer player, bool endsAutoPlay)
        {
            player.NextState(eState.Idle, 0);
            player.ResetCommand();
            player.MoveStop(true);
            if (endsAutoPlay)
                player.ClearAutoPlay(false);
        }
    }

    sealed class ChaseState : StateBase
    {
        const float DismountDistance = 10, Doorstep = 1.5f;

        public override void OnBegin(ZonePlayer player, PlayerCommand cmd) => player.fsmStateInfo.EndCurState(ForEver);

        public override void OnUpdate(ZonePlayer player, PlayerCommand cmd, float delta)
        {
            if (player.DecideNextState())
                return;
            if (!cmd.HasCommand())
                Halt(player);
            else if (!player.CanChase(cmd))
                GiveUp(player);
            else if (player.CheckCmdRange(cmd))
                Arrive(player, cmd);
            else if (player.isHoldMode && cmd.auto && player.isCurEnemyAuto)
            {
                player.ResetCurEnemy();
                cmd.Clear();
            }
            else if (player.isHoldMode && !cmd.auto)
                GiveUp(player);
            else if (cmd.auto && player.ProcessCommandAutoPlay(player.curAutoPlay))
                player.BecomeIdle();
            else if (cmd.GetTarget() is { } target)
                Approach(player, cmd, target.GetCharacterAi());
        }

        static void Arrive(ZonePlayer player, PlayerCommand cmd)
        {
            if (!cmd.targetRef.Is(player.PC))
                player.unReachableTargets.Clear();
            switch (cmd.type)
            {
                case ePlayerCommandType.Interaction: player.NextState(eState.Interaction, 0); break;
                case ePlayerCommandType.Attack: player.NextState(eState.NormalAttack, 0); break;
                case ePlayerCommandType.Skill: player.NextState(eState.UseSkill, 0); break;
                default: GiveUp(player); break;
            }
        }

        static void Approach(ZonePlayer player, PlayerCommand cmd, CharacterAi target)
        {
            var legs = player.Legs;
            if (legs.IsUnReachable)
            {
                player.unReachableTargets.Add(target.zId);
                GiveUp(player);
                return;
            }
            if (!player.isHoldMode)
            {
                var followsRoads = player.HasAutoPlay() && cmd.type == ePlayerCommandType.Interaction && cmd.auto;
                // A closed door stands off the walkable ground, and the nearest point to it may lie behind it.
                var goal = target.GetNpcType() is eNPCType.Door or eNPCType.ActivatorDoor
                    ? target.position + (player.Ai.position - target.position).Normalized() * Doorstep
                    : target.position;
                var isWalking = legs.IsStop || legs.PathFindMethod is ePathfindMethod.Directional or ePathfindMethod.None
                    ? player.MoveDest(goal, followsRoads ? ePathfindMethod.PathFindByLinePath : ePathfindMethod.Chase, false)
                    : legs.RefreshDest(goal).IsOK();
                if (!isWalking)
                {
                    Halt(player);
                    return;
                }
            }
            if (player.Ai.Distance(target) < DismountDistance)
                player.UnRide();
        }

        static void GiveUp(ZonePlayer player)
        {
            player.ResetCurEnemy();
            Halt(player);
        }

        static void Halt(ZonePlayer player)
        {
            player.MoveStop(true);
            player.BecomeIdle();
        }
    }

    sealed class InteractionState : StateBase
    {
        const float LongestSeconds = 5;

        public override void OnBegin(ZonePlayer player, PlayerCommand cmd)
        {
            player.isNormalAttackMode = false;
            player.MoveStop(true);
            player.UnRide();
            var target = cmd.GetTarget();
            if (target != null && ZoneCharacterControl.IsEnableInteraction(target) && target.GetZoneCharacterBehavior() is { } behavior)
            {
                player.Own.LookAt(target);
                behavior.TrySelect();
                cmd.Clear();
            }
            player.fsmStateInfo.EndCurState(LongestSeconds);
        }

        public override void OnUpdate(ZonePlayer player, PlayerCommand cmd, float delta)
        {
            if (cmd.type == ePlayerCommandType.Interaction && UIManager.Instance.IsInteraction())
                player.DecideNextState();
            else
                player.BecomeIdle();
        }
    }

    sealed class DeadState : StateBase
    {
        public override void OnBegin(ZonePlayer player, PlayerCommand cmd)
        {
            player.StopAllCoroutines();
            player.fsmStateInfo.EndCurState(ForEver);
        }
    }
}
