namespace VYRClient;

/// <summary>A suggestion of a player to invite.</summary>
/// <param name="infoType">0 for a friend, 1 for a guild member, -1 for an empty suggestion</param>
public record struct PartyRecommandInfo(string? name, long charGuId, int characterId, int level, int infoType)
{
    [PublicAPI] public void Clear() => this = new("", charGuId: 0, characterId: 0, level: 0, infoType: -1);
    [PublicAPI] public readonly bool IsEmpty() => string.IsNullOrEmpty(name) || characterId == 0 || level == 0 || infoType == -1;
    [PublicAPI] public readonly bool IsExist(string? charName) => name == charName;
}
