/*
 * Numbers the auto-play modes from None, 0, to QuestMove, 9.
 */
namespace VYRClient;

public partial class PlayerCommand; // TODO(Hero)

public enum eAutoPlayType { None, BattleAround, Move, MoveAttack, Interaction, Follow, Guard, Stand, MoveAndBattleAround, QuestMove } // TODO(Hero)
