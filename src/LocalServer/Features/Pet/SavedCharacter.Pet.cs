/*
 * Stores a character's pets, the offers still waiting for an answer, and the last offer id.
 */
using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Pets that the character has or once had.</summary>
    [JsonConverter(typeof(RecordListConverter<Pet>))]
    public List<Pet> Pets { get; set; } = [];

    [JsonConverter(typeof(RecordListConverter<PetRemix>))]
    public List<PetRemix> PetOffers { get; set; } = [];

    /// <summary>
    /// Only increases, so ids of removed offers are not reused.
    /// </summary>
    public int LastPetOfferId { get; set; }
}
