/*
 * Draws a skeleton as debug lines. DrawShapes walks the hierarchy recursively from its own
 * transform and, if its object is selected, also draws boxes from a cached list of transforms.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Draws the bones below its object, with their axes.</summary>
public class DebugDrawBones : Component, IDebugShapes
{
    const float RootCube = 0.1f, PivotCube = 0.02f;

    Transform? rootNode;
    Transform[] childNodes = [];

    public Color bonecolor = ToolColors.Cyan, pivotColor = ToolColors.Red;
    public float length = 0.1f;

    public void DrawShapes()
    {
        RenderBonesRecursvely(Transform);
        if (DebugShapes.Selected == Object)
            boneNodes(Transform);
    }

    /// <summary>
    /// Takes a snapshot: transforms added later get no box until this runs again, although their
    /// lines appear at once.
    /// </summary>
    public void PopulateChildren()
    {
        rootNode = Transform;
        childNodes = [.. Object.AllInChildren<Transform>()];
    }

    void RenderBonesRecursvely(Transform bone)
    {
        for (var i = 0; i < bone.ChildCount; i++)
        {
            Line(bonecolor, bone.Children[i].Position);
            RenderBonesRecursvely(bone.Children[i]);
        }
        // Every bone gets its three axes, even one without children, which has no line to a child.
        Line(ToolColors.Red, bone.Position + bone.Right * length);
        Line(ToolColors.Green, bone.Position + bone.Up * length);
        Line(ToolColors.Blue, bone.Position + bone.Forward * length);

        void Line(Color color, Vector3 to)
        {
            // The colour is shared state of DebugShapes, so it is set before each line.
            DebugShapes.Color = color;
            DebugShapes.Line(bone.Position, to);
        }
    }

    /// <summary>Draws a box at each bone's pivot. The box of <paramref name="highlighted"/> is larger.</summary>
    void boneNodes(Transform highlighted)
    {
        // Fills the cache on first use, unless a caller has already done so.
        if (rootNode == null)
            PopulateChildren();
        foreach (var node in childNodes)
        {
            if (node == null)
                continue;
            // Both colours are red by default, so the size, 0.1 against 0.02, is what sets the
            // highlighted box apart.
            DebugShapes.Color = node == highlighted ? ToolColors.Red : pivotColor;
            DebugShapes.Box(node.Position, new Vector3(node == highlighted ? RootCube : PivotCube));
        }
    }
}
