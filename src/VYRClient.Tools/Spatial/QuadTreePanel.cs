/*
 * Sets up a quadtree demo scene and drives it from buttons. Build creates the terrain and its
 * first tree, then attaches the panel to the same object. DrawGui passes clicks to the terrain and
 * reads its counts afterwards, so the panel holds no counts itself.
 */
using System.Numerics;
using Engine;

namespace VYRClient.EffectSystem;

/// <summary>Buttons for the quadtree demo, and the number of its boxes and nodes.</summary>
sealed class QuadTreePanel(QuadTreeTerrain terrain) : Component, IGuiPass
{
    public static void Build(Scene scene)
    {
        ToolScene.AddSun(scene);
        var camera = ToolScene.AddCamera(scene, new Vector3(110, 170, -105), new Vector3(50, 42, 50));
        camera.Clear = CameraClear.Color;
        camera.Background = new Color(0.12f, 0.14f, 0.18f);
        var terrain = new SceneObject("Terrain", scene).AddComponent<QuadTreeTerrain>();
        terrain.planeMat = new Material("Plane", Shading.Unlit) { Color = new Color(0.55f, 0.6f, 0.55f), IsTwoSided = true };
        // Must follow planeMat, which it hands to the renderer, and precede the panel, whose
        // DrawGui dereferences the quadTree created here.
        terrain.BuildTerrain();
        terrain.Object.AddComponent(new QuadTreePanel(terrain));
    }

    void IGuiPass.DrawGui()
    {
        using var area = GuiLayout.Area(new Rect(16, 96, 220, 300));
        if (Button("Build"))
            terrain.BuildTerrain();
        if (Button("Add"))
            terrain.AddPosition(new Vector3(SharedRandom.Range(0, terrain.size), 0, SharedRandom.Range(0, terrain.size)));
        if (Button("Remove"))
            terrain.RemoveEntity();
        // Centres on the newest box, at the queue's tail, whereas Remove takes the oldest; an
        // empty queue gives the origin.
        if (Button("Select"))
            terrain.GetEntitys(terrain.allEntitys.LastOrDefault()?.bounds.Center ?? Vector3.Zero);
        GuiLayout.Box($"boxes: {terrain.allEntitys.Count}\nnodes below the root: {terrain.quadTree!.sNodeDic.Count}\nselected: {terrain.terrainEntities.Count}", width: GuiSpan.Fill);

        static bool Button(string text) => GuiLayout.Button(text, width: GuiSpan.Fill, height: 40);
    }
}
