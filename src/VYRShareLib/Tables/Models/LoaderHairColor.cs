namespace VYRShareLib;

/// <summary>The hair colours of the four classes by hair and colour number, for the world and for the lobby's light.</summary>
[TableRecord]
public partial class LoaderHairColor : BaseLoader
{
    public const int ColorsPerHair = 32;
    const float FullHue = 359, FullShare = 255;

    static readonly TableColor Black = new(0, 0, 0, 1), White = new(1, 1, 1, 1);

    [Index(0)] public virtual Dictionary<int, TableColor>? HairColors1 { get; set; }
    [Index(1)] public virtual Dictionary<int, TableColor>? HairColors2 { get; set; }
    [Index(2)] public virtual Dictionary<int, TableColor>? HairColors3 { get; set; }
    [Index(3)] public virtual Dictionary<int, TableColor>? HairColors4 { get; set; }
    [Index(4)] public virtual Dictionary<int, TableColor>? HairColorsLobby1 { get; set; }
    [Index(5)] public virtual Dictionary<int, TableColor>? HairColorsLobby2 { get; set; }
    [Index(6)] public virtual Dictionary<int, TableColor>? HairColorsLobby3 { get; set; }
    [Index(7)] public virtual Dictionary<int, TableColor>? HairColorsLobby4 { get; set; }

    public override void Read(string dataFilePath) => SetData(GetDataObjects<HairColorData>(dataFilePath + "/GameData/HairColor.json", "HairColor"));

    public void SetData(HairColorData[] rows)
    {
        HairColors1 = [];
        HairColors2 = [];
        HairColors3 = [];
        HairColors4 = [];
        HairColorsLobby1 = [];
        HairColorsLobby2 = [];
        HairColorsLobby3 = [];
        HairColorsLobby4 = [];
        foreach (var row in rows)
        {
            if (row.characterId is < 1 or > 4)
                continue;
            var id = GetId(row.hairId, row.colorId);
            // The first row of a colour counts.
            WorldColors(row.characterId)!.TryAdd(id, ToColor(row.h / FullHue, row.s / FullShare, row.v / FullShare));
            LobbyColors(row.characterId)!.TryAdd(id, ToColor(row.lobby_h / FullHue, row.lobby_s / FullShare, row.lobby_v / FullShare));
        }
    }

    public static int GetId(int hairId, int colorId) => colorId + hairId * ColorsPerHair;

    public TableColor GetColor(int characterId, int hairId, int colorId) => GetColor(characterId, GetId(hairId, colorId));

    /// <summary>Returns a hair colour of a player class (1 to 4) or its awakened class (11 to 14). Black for ids above 20, white for all others.</summary>
    public TableColor GetColor(int characterId, int colorIndex) => characterId switch
    {
        > 20 => Black,
        (>= 1 and <= 4) or (>= 11 and <= 14) => WorldColors(characterId % 10)?.GetValueOrDefault(colorIndex) ?? default,
        _ => White,
    };

    public TableColor GetLobbyColor(int characterId, int hairId, int colorId) => GetLobbyColor(characterId, GetId(hairId, colorId));

    /// <summary>Returns a hair colour of a player class (1 to 4) in the lobby's light. Black for ids above, white for ids below.</summary>
    public TableColor GetLobbyColor(int characterId, int colorIndex) => characterId switch
    {
        > 4 => Black,
        >= 1 => LobbyColors(characterId)?.GetValueOrDefault(colorIndex) ?? default,
        _ => White,
    };

    Dictionary<int, TableColor>? WorldColors(int characterId) => characterId switch { 1 => HairColors1, 2 => HairColors2, 3 => HairColors3, _ => HairColors4 };

    Dictionary<int, TableColor>? LobbyColors(int characterId) =>
        characterId switch { 1 => HairColorsLobby1, 2 => HairColorsLobby2, 3 => HairColorsLobby3, _ => HairColorsLobby4 };

    /// <summary>Converts hue, saturation and value, each from 0 to 1, to RGB.</summary>
    static TableColor ToColor(float h, float s, float v)
    {
        float Part(float n)
        {
            var k = (n + h * 6) % 6;
            return v - v * s * MathF.Max(0, MathF.Min(MathF.Min(k, 4 - k), 1));
        }
        return new TableColor(Part(5), Part(3), Part(1), 1);
    }
}
