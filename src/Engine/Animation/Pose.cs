using System.Numerics;

namespace Engine;

/// <summary>Moves the nodes below an object into the pose of a clip, or of several blended clips.</summary>
sealed class Pose
{
    struct Node
    {
        public Transform Transform;
        public Vector3 Position, Scale, RestPosition, RestScale;
        public Quaternion Rotation, RestRotation;
        public bool Moves;
    }

    readonly Transform _root;
    readonly Dictionary<string, int> _byName = [];
    readonly Dictionary<AnimationClip, int[]> _bindings = [];
    Node[] _nodes = [];
    int _count;

    readonly bool _startsAtRest;

    /// <param name="root">The object whose nodes move.</param>
    /// <param name="startsAtRest">Whether a moved node returns to its rest pose where no clip animates it.</param>
    public Pose(Transform root, bool startsAtRest)
    {
        _root = root;
        _startsAtRest = startsAtRest;
    }

    /// <summary>Blends a moment of a clip into the pose; a weight of 1 replaces it.</summary>
    public void Mix(AnimationClip clip, float seconds, float weight)
    {
        if (!_bindings.TryGetValue(clip, out var binding))
            binding = Bind(clip);
        var at = Math.Clamp(seconds, 0, clip.Length) * AnimationClip.Rate;
        for (var i = 0; i < binding.Length; i++)
        {
            if (binding[i] < 0)
                continue;
            ref var node = ref _nodes[binding[i]];
            var track = clip.Tracks[i];
            if (!node.Moves)
            {
                node.Moves = true;
                // The clips are blended over the node's rest pose, or over its current one.
                var startsAtCurrent = !_startsAtRest && !node.Transform.IsDestroyed;
                node.Position = startsAtCurrent ? node.Transform.LocalPosition : node.RestPosition;
                node.Rotation = startsAtCurrent ? node.Transform.LocalRotation : node.RestRotation;
                node.Scale = startsAtCurrent ? node.Transform.LocalScale : node.RestScale;
            }
            if (track.Positions is { } positions)
                node.Position = Vector3.Lerp(node.Position, Sample(positions, at), weight);
            if (track.Scales is { } scales)
                node.Scale = Vector3.Lerp(node.Scale, Sample(scales, at), weight);
            if (track.Rotations is { } rotations)
            {
                var rotation = Sample(rotations, at);
                node.Rotation = weight >= 1 ? rotation : Quaternion.Slerp(node.Rotation, rotation, weight);
            }
        }
    }

    public void Apply()
    {
        for (var i = 0; i < _count; i++)
        {
            ref var node = ref _nodes[i];
            if (!node.Moves)
                continue;
            node.Moves = false;
            if (!node.Transform.IsDestroyed)
                node.Transform.SetLocal(node.Position, node.Rotation, node.Scale);
        }
    }

    static Vector3 Sample(Vector3[] keys, float at)
    {
        var first = (int)at;
        if (first >= keys.Length - 1)
            return keys[^1];
        return Vector3.Lerp(keys[first], keys[first + 1], at - first);
    }

    static Quaternion Sample(Quaternion[] keys, float at)
    {
        var first = (int)at;
        if (first >= keys.Length - 1)
            return keys[^1];
        // Neighbouring keys are close: Lerp is as good as Slerp.
        return Quaternion.Lerp(keys[first], keys[first + 1], at - first);
    }

    int[] Bind(AnimationClip clip)
    {
        var binding = new int[clip.Tracks.Length];
        for (var i = 0; i < binding.Length; i++)
            binding[i] = FindOrAddNode(clip.Tracks[i].Node);
        _bindings[clip] = binding;
        return binding;
    }

    /// <summary>Returns the node's index, or -1 if the object has none of the name.</summary>
    int FindOrAddNode(string name)
    {
        if (_byName.TryGetValue(name, out var index))
            return index;
        var transform = Find(name);
        if (transform == null)
        {
            _byName[name] = -1;
            return -1;
        }
        if (_count == _nodes.Length)
            Array.Resize(ref _nodes, Math.Max(16, _count * 2));
        _nodes[_count] = new Node
        {
            Transform = transform, RestPosition = transform.LocalPosition, RestRotation = transform.LocalRotation, RestScale = transform.LocalScale,
        };
        _byName[name] = _count;
        _count++;
        return _count - 1;
    }

    /// <param name="name">as in <see cref="ClipTrack.Node"/></param>
    Transform? Find(string name)
    {
        if (name.Length == 0)
            return _root;
        if (name.Contains('/'))
            return _root.Find(name);
        var found = _root.Object.FindDeep(name);
        return found == null ? null : found.Transform;
    }
}
