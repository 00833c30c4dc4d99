namespace VYRShareLib;

/// <summary>A hair colour of a player class, in the world and in the lobby. Hues go to 359, saturation and value to 255.</summary>
[TableRecord, CsvRecord]
public partial class HairColorData
{
    public int colorId;
    public int characterId;
    public int hairId;
    public int h;
    public int s;
    public int v;
    public int a;
    public int lobby_h;
    public int lobby_s;
    public int lobby_v;
    public int lobby_a;
}
