using VYRShareLib;

namespace VYRClient;

// The states Idle, Move, Chase, Interaction and Dead of the player's state machine.
public partial class ZonePlayer
{
    abstract class StateBase
    {
        protected const float Never = float.MaxValue;

        public virtual void OnBegin(ZonePlayer player, PlayerCommand cmd) { }
        public virtual void OnEnd(ZonePlayer player, PlayerCommand cmd) { }
        public virtual void OnUpdate(ZonePlayer player, PlayerCommand cmd, float delta) { }
    }

    sealed class IdleState : StateBase
    {
        public override void OnBegin(ZonePlayer player, PlayerCommand cmd) => player.fsmStateInfo.EndCurState(afterSeconds: Never);

        public override void OnUpdate(ZonePlayer player, PlayerCommand cmd, float delta)
        {
            var hasTakenCommand = player.DecideNextState();
            if (hasTakenCommand)
                return;
            var isLedByAutoPlay = player.ProcessCommandAutoPlay(player.curAutoPlay);
            // The fight goes on when the controls are unlocked.
            if (isLedByAutoPlay || !player.isNormalAttackMode || !player.canInputControl)
                return;
            var provoker = player.GetProvokeTarget(player.curEnemy.Get());
            if (provoker != null)
                player.curEnemy.Set(provoker);
            var enemy = player.curEnemy.Get();
            if (enemy != null && player.CanNormalAttack())
                player.CommandNormalAttack(enemy, auto: true);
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
                player.BecomeIdleWithoutCommand();
                return;
            }
            player.fsmStateInfo.EndCurState(afterSeconds: Never);
            switch (cmd.moveType)
            {
                case eMoveMethod.Stop:
                    player.MoveStop(bSendPacket: true);
                    if (!cmd.auto)
                        player.ShowHoldModeMessege();
                    break;
                case eMoveMethod.Directional:
                    player.MoveDest(cmd.dest, ePathfindMethod.Directional, isUpdateForward: true);
                    break;
                case eMoveMethod.Normal or eMoveMethod.Long or eMoveMethod.AutoLong:
                    player.MoveStop(bSendPacket: false);
                    var method = cmd.moveType == eMoveMethod.AutoLong ? ePathfindMethod.PathFindByLinePath : ePathfindMethod.PathFind;
                    player.MoveDest(cmd.dest, method, isUpdateForward: true);
                    break;
            }
        }

        public override void OnUpdate(ZonePlayer player, PlayerCommand cmd, float delta)
        {
            player.CheckPickingZcc();
            if (cmd.type != ePlayerCommandType.Move)
            {
                player.NextState(eState.Idle, endTime: 0);
                return;
            }
            var hasTakenCommand = player.DecideNextState();
            if (hasTakenCommand)
                return;
            if (player.Locomotion.HasNoWay)
            {
                Refuse("UIBattleMsgNoMove");
                // Stops the walk, and ends auto play if the walk was automatic. Otherwise, auto play would retry it for ever.
                GiveUp(player, endsAutoPlay: cmd.auto);
                return;
            }
            var isOver = !player.Ai.CanMove() || player.Locomotion.IsStop;
            // Ends an automatic walk if auto play has found a target or another destination.
            if (!isOver && cmd.auto)
                isOver = player.ProcessCommandAutoPlay(player.curAutoPlay);
            if (isOver)
            {
                // Makes auto play hunt around the new position after a manual walk.
                if (!cmd.auto)
                    player.RepositionAutoBattleGround();
                player.BecomeIdleWithoutCommand();
            }
            else if (player.Locomotion.IsUnReachable || player.Locomotion.IsDestOccupy)
            {
                // Skips the message if an AutoLong walk ends because a character stands on the destination.
                if (player.Locomotion.IsUnReachable || cmd.moveType != eMoveMethod.AutoLong)
                    Refuse("UIBattleMsgNoMove");
                GiveUp(player, endsAutoPlay: player.Locomotion.IsUnReachable);
            }
        }

        static void GiveUp(ZonePlayer player, bool endsAutoPlay)
        {
            player.NextState(eState.Idle, endTime: 0);
            player.ResetCommand();
            player.MoveStop(bSendPacket: true);
            if (endsAutoPlay)
                player.ClearAutoPlay(clearPause: false);
        }
    }

    sealed class ChaseState : StateBase
    {
        const float DismountDistance = 10, Doorstep = 1.5f;

        public override void OnBegin(ZonePlayer player, PlayerCommand cmd) => player.fsmStateInfo.EndCurState(afterSeconds: Never);

        /// <summary>Carries out the command, or first walks towards its target.</summary>
        public override void OnUpdate(ZonePlayer player, PlayerCommand cmd, float delta)
        {
            var hasTakenCommand = player.DecideNextState();
            if (hasTakenCommand)
                return;
            if (!cmd.HasCommand())
                Halt(player);
            else if (!player.CanChase(cmd))
                DropEnemyAndHalt(player);
            else if (player.CheckCmdRange(cmd))
                Act(player, cmd);
            else if (player.isHoldMode && cmd.auto && player.isCurEnemyAuto)
            {
                player.ResetCurEnemy();
                cmd.Clear();
            }
            else if (player.isHoldMode && !cmd.auto)
            {
                player.ShowHoldModeMessege();
                DropEnemyAndHalt(player);
            }
            else
                // Walks towards the target, or waits in hold mode until the target comes into range.
                Chase(player, cmd);
        }

        static void Chase(ZonePlayer player, PlayerCommand cmd)
        {
            var isLedByAutoPlay = false;
            if (cmd.auto)
                isLedByAutoPlay = player.ProcessCommandAutoPlay(player.curAutoPlay);
            // Clears only the current command, because auto play may have queued the next one.
            if (isLedByAutoPlay)
                player.BecomeIdleWithoutCommand();
            else if (cmd.GetTarget() is { } target)
                Approach(player, cmd, target.GetCharacterAi());
        }

        static void Act(ZonePlayer player, PlayerCommand cmd)
        {
            // Clears the unreachable targets when the player reaches another character, because they may be reachable from here.
            if (!cmd.targetRef.Is(player.PC))
                player.unReachableTargets.Clear();
            switch (cmd.type)
            {
                case ePlayerCommandType.Interaction: player.NextState(eState.Interaction, endTime: 0); break;
                // Waits for the interval between two attacks, which a step away and back would otherwise shorten.
                case ePlayerCommandType.Attack when player.Ai.cooldownNormalAttack > 0:
                    // Turns before MoveStop, which reports the direction to the server.
                    player.Own.LookAt(cmd.GetTarget());
                    player.MoveStop(bSendPacket: true);
                    break;
                case ePlayerCommandType.Attack: player.NextState(eState.NormalAttack, endTime: 0); break;
                case ePlayerCommandType.Skill: player.NextState(eState.UseSkill, endTime: 0); break;
                default: DropEnemyAndHalt(player); break;
            }
        }

        static void Approach(ZonePlayer player, PlayerCommand cmd, CharacterAi target)
        {
            var locomotion = player.Locomotion;
            if (locomotion.IsUnReachable)
            {
                player.unReachableTargets.Add(target.zId);
                DropEnemyAndHalt(player);
                return;
            }
            if (!player.isHoldMode)
            {
                var isWalking = WalkTowards(player, cmd, target);
                if (!isWalking)
                {
                    Halt(player);
                    return;
                }
            }
            if (player.Ai.Distance(target) < DismountDistance)
                player.UnRide();
        }

        /// <returns>false if the character cannot start to walk</returns>
        static bool WalkTowards(ZonePlayer player, PlayerCommand cmd, CharacterAi target)
        {
            var goal = target.position;
            // Walks to a point in front of a door, because the navmesh's nearest point may lie behind it.
            if (target.GetNpcType() is eNPCType.Door or eNPCType.ActivatorDoor)
                goal += (player.Ai.position - target.position).Normalized() * Doorstep;

            var locomotion = player.Locomotion;
            var isOnPath = !locomotion.IsStop && locomotion.PathFindMethod is not (ePathfindMethod.Directional or ePathfindMethod.None);
            if (isOnPath)
                return locomotion.RefreshDest(goal).IsOK();
            var followsRoads = player.HasAutoPlay() && cmd.type == ePlayerCommandType.Interaction && cmd.auto;
            return player.MoveDest(goal, followsRoads ? ePathfindMethod.PathFindByLinePath : ePathfindMethod.Chase, isUpdateForward: false);
        }

        static void DropEnemyAndHalt(ZonePlayer player)
        {
            player.ResetCurEnemy();
            Halt(player);
        }

        static void Halt(ZonePlayer player)
        {
            player.MoveStop(bSendPacket: true);
            player.BecomeIdleWithoutCommand();
        }
    }

    sealed class InteractionState : StateBase
    {
        const float LongestSeconds = 5;

        public override void OnBegin(ZonePlayer player, PlayerCommand cmd)
        {
            player.isNormalAttackMode = false;
            player.MoveStop(bSendPacket: true);
            player.UnRide();
            var target = cmd.GetTarget();
            if (target != null && ZoneCharacterControl.IsEnableInteraction(target) && target.GetZoneCharacterBehavior() is { } behavior)
            {
                player.Own.LookAt(target);
                behavior.TrySelect();
                cmd.Clear();
            }
            // Restarts the state after LongestSeconds, to try the interaction again.
            player.fsmStateInfo.EndCurState(afterSeconds: LongestSeconds);
        }

        public override void OnUpdate(ZonePlayer player, PlayerCommand cmd, float delta)
        {
            // The command waits while the player gathers or talks to an NPC.
            if (cmd.type == ePlayerCommandType.Interaction && UIManager.Instance.IsInteraction())
                player.DecideNextState();
            else
                player.BecomeIdleWithoutCommand();
        }
    }

    sealed class DeadState : StateBase
    {
        public override void OnBegin(ZonePlayer player, PlayerCommand cmd)
        {
            player.StopAllCoroutines();
            player.fsmStateInfo.EndCurState(afterSeconds: Never);
        }
    }
}
