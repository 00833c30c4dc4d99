/*
 * Adds a character and its guild to the score and place from RankingBase, which lists this type
 * under the derived number 1000.
 */
namespace VYRShareLib;

[WireRecord(1)]
public partial class CharacterRanking : RankingBase
{
    [Wire(1)] public virtual long charGuId { get; set; }
    [Wire(2)] public virtual string? characterName { get; set; }
    [Wire(3)] public virtual int characterId { get; set; }
    [Wire(4)] public virtual string? guildName { get; set; }
    [Wire(5)] public virtual long guildEmblemId { get; set; }
}
