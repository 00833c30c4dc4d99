using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>A pet stays here when its last copy has gone into a mix.</summary>
    [JsonConverter(typeof(RecordListConverter<Pet>))]
    public List<Pet> Pets { get; set; } = [];

    [JsonConverter(typeof(RecordListConverter<PetRemix>))]
    public List<PetRemix> PetOffers { get; set; } = [];

    public int LastPetOfferId { get; set; }
}
