using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;

namespace VYRClient;

/// <summary>Reads a file of character values and shows them.</summary>
public class JsonSample : Component, IGuiPass
{
    readonly GuiStyle _style = new() { Alignment = GuiAlign.UpperLeft };

    public string data { get; private set; } = "";

    public void DrawGui()
    {
        Gui.Scale = Screen.Height / 720f;
        // Places the text below the log viewer's box.
        Gui.Label(new Rect(10, 70, 1000, 600), data, _style);
    }

    protected override void OnStart() => StartCoroutine(LoadData());

    IEnumerator LoadData()
    {
        yield return null;
        if (Engine.Assets.Load<TextAsset>("Temporary/Json/Character") is not { } file)
            yield break;
        try
        {
            foreach (var (name, values) in JsonNode.Parse(file.Text)?["Character"] as JsonObject ?? [])
            {
                var row = new CharacterSample(Whole("Type"), Whole("HP"), Whole("ATKDamage"), Whole("ATKSpeed"), Real("CriticalPercent"), Real("CriticalDamage"));
                data += $"{name}:{row.Type}, {row.HP}, {row.ATKDamage}, {row.ATKSpeed}, {row.CriticalPercent}, {row.CriticalDamage}\n";

                int Whole(string member) => (int?)values?[member] ?? 0;
                float Real(string member) => (float?)values?[member] ?? 0;
            }
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException)
        {
            Log.Warning($"{file.Name} cannot be read: {error.Message}");
        }
    }
}
