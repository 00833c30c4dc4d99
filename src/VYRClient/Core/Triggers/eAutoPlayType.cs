namespace VYRClient;

/// <summary>Kinds of auto play. Only <see cref="BattleAround"/> and <see cref="QuestMove"/> control the character.</summary>
public enum eAutoPlayType { None, BattleAround, Move, MoveAttack, Interaction, Follow, Guard, Stand, MoveAndBattleAround, QuestMove }
