using Engine;
using VYRClient;

namespace Dowlit;

/// <summary>A rectangle in the x-y plane, with an optional texture.</summary>
public class ExamplePicture : Component
{
    public string picture = "";
    public float width = 20, height = 20;
    public Color color = Color.White;

    public Material Material { get; } = new("Picture", Shading.Unlit) { IsTwoSided = true };

    protected override void OnWake()
    {
        float x = width / 2, y = height / 2;
        var mesh = MarkerLook.MeshOf([new(-x, -y, 0), new(-x, y, 0), new(x, y, 0), new(-x, -y, 0), new(x, y, 0), new(x, -y, 0)]);
        mesh.Uv = [new(0, 1), new(0, 0), new(1, 0), new(0, 1), new(1, 0), new(1, 1)];
        Material.Color = color;
        if (picture.Length > 0)
        {
            Material.Texture = DowlitSkinManager.LoadIcon(picture);
            Material.Blending = Blending.Alpha;
        }
        // This material has the colour already, and replaces the one that Dress creates.
        ToolScene.Dress(Object, mesh, color).Material = Material;
    }
}
