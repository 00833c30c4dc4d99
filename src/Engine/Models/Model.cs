using System.Numerics;

namespace Engine;

/// <summary>One node of a model's tree; its parent stands before it in the list.</summary>
sealed class ModelNode
{
    public required string Name;
    public required int Parent;
    public Vector3 Position, Scale = Vector3.One;
    public Quaternion Rotation = Quaternion.Identity;
    public Mesh? Mesh;
    public Material[] Materials = [];
    /// <summary>The nodes that deform the mesh, in the order of its bind poses; null for a rigid mesh.</summary>
    public int[]? Bones;
}

/// <summary>
/// A figure or object from a model file: nodes, meshes, materials and clips. Instances share all but the nodes.
/// Nodes whose names end in "_LOD0", "_LOD1" and so on are levels of detail of one object.
/// </summary>
public sealed class Model : Asset
{
    /// <summary>Fractions of the screen's height from which on the finer levels show. The coarsest level has no limit.</summary>
    static readonly float[] LevelHeights = [0.22f, 0.08f];

    const int LastLevel = 7;

    readonly ModelNode[] _nodes;

    public override string Name { get; set; }
    public AnimationClip[] Clips { get; }
    /// <summary>Controllers that were already read with this model's clips.</summary>
    Dictionary<Template, AnimatorController> Controllers { get; } = [];

    internal Model(string name, ModelNode[] nodes, AnimationClip[] clips)
    {
        Name = name;
        _nodes = nodes;
        Clips = clips;
    }

    public AnimationClip? Clip(string name)
    {
        foreach (var clip in Clips)
        {
            if (clip.Name == name)
                return clip;
        }
        return null;
    }

    /// <summary>Returns a controller whose states play this model's clips. A clip's name with a slash is the path of a separate asset.</summary>
    public AnimatorController ControllerOf(Template source)
    {
        if (Controllers.TryGetValue(source, out var known))
            return known;
        var controller = AnimatorController.Read(source.Root, name => name.Contains('/') ? Assets.Load<AnimationClip>(name) : Clip(name));
        Controllers[source] = controller;
        return controller;
    }

    /// <summary>The first mesh of the tree, for code that needs only a shape.</summary>
    public Mesh? Mesh
    {
        get
        {
            foreach (var node in _nodes)
            {
                if (node.Mesh != null)
                    return node.Mesh;
            }
            return null;
        }
    }

    public SceneObject Instantiate(SceneObject? parent = null)
    {
        var top = new SceneObject(Name, parent) { Layer = parent == null ? 0 : parent.Layer };
        AddTo(top);
        return top;
    }

    /// <summary>Puts the model's nodes below an object. The file's own top node becomes that object.</summary>
    public void AddTo(SceneObject top)
    {
        var objects = new SceneObject[_nodes.Length];
        for (var i = 0; i < objects.Length; i++)
        {
            var node = _nodes[i];
            if (node.Parent < 0)
            {
                objects[i] = top;
                continue;
            }
            objects[i] = new SceneObject(node.Name, objects[node.Parent]) { Layer = top.Layer };
            objects[i].Transform.LocalPosition = node.Position;
            objects[i].Transform.LocalRotation = node.Rotation;
            objects[i].Transform.LocalScale = node.Scale;
        }
        for (var i = 0; i < objects.Length; i++)
            AddRenderer(objects, i);
        AddLevels(top, objects);
    }

    void AddRenderer(SceneObject[] objects, int index)
    {
        var node = _nodes[index];
        if (node.Mesh == null)
            return;
        if (node.Bones is null)
        {
            var plain = objects[index].AddComponent<MeshRenderer>();
            plain.Mesh = node.Mesh;
            plain.Materials = node.Materials;
            return;
        }
        var skinned = objects[index].AddComponent<SkinnedRenderer>();
        skinned.Mesh = node.Mesh;
        skinned.Materials = node.Materials;
        skinned.Bones = Array.ConvertAll(node.Bones, bone => objects[bone].Transform);
        skinned.RootBone = skinned.Bones[0];
    }

    void AddLevels(SceneObject top, SceneObject[] objects)
    {
        const string mark = "_LOD";
        var levels = new List<List<Renderer>>();
        for (var i = 0; i < _nodes.Length; i++)
        {
            var name = _nodes[i].Name;
            var at = name.LastIndexOf(mark, StringComparison.Ordinal);
            if (at < 0 || _nodes[i].Mesh == null || !int.TryParse(name.AsSpan(at + mark.Length), out var level) || level is < 0 or > LastLevel)
                continue;
            while (levels.Count <= level)
                levels.Add([]);
            levels[level].Add(objects[i].GetComponent<Renderer>()!);
        }
        if (levels.Count < 2)
            return;
        var group = top.GetOrAdd<LodGroup>();
        var last = levels.Count - 1;
        // The last level is shown at any distance.
        group.Levels = [.. levels.Select((renderers, i) => new LodLevel(i == last ? 0 : LevelHeights[Math.Min(i, LevelHeights.Length - 1)], [.. renderers]))];
        group.RecalculateBounds();
        if (levels.TrueForAll(static renderers => renderers.Count == 1))
            CastCoarseShadows(levels.ConvertAll(static renderers => renderers[0]));
    }

    /// <summary>Makes all levels cast the shadow of the coarsest. Only the finest level of a figure keeps its own shadow, because the difference would be visible on the figure itself.</summary>
    static void CastCoarseShadows(List<Renderer> levels)
    {
        var coarsest = levels[^1] is SkinnedRenderer figure ? figure.Mesh : ((MeshRenderer)levels[^1]).Mesh;
        foreach (var level in levels)
            level.CoarseMesh = coarsest;
        levels[0].ShadesItselfFinely = levels[0] is SkinnedRenderer;
    }
}
