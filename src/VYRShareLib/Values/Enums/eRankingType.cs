/*
 * Numbers each class ranking as 510 plus the base value in eCharacterClassType: Magic is 4, so
 * ClassMagic is 514.
 */
namespace VYRShareLib;

/// <summary>Score that a ranking compares.</summary>
[WireEnum(715)]
public enum eRankingType
{
    None = 0,
    CharacterExp = 101,
    GuildExp = 201,
    CharacterPvp = 301,
    AchievementPoint = 401,
    Class = 501,
    ClassMelee = 511,
    ClassSword = 512,
    ClassRange = 513,
    ClassMagic = 514,
}
