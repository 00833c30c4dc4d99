using System.Numerics;

namespace Engine;

/// <summary>
/// A view of the world. Viewport points run from 0 to 1 from the lower left corner, screen points are pixels from there;
/// z is the depth ahead of the camera.
/// </summary>
public sealed class Camera : Component
{
    static readonly List<Camera> SeeingList = [];

    readonly float[] _layerDistances = new float[Layers.Count];
    int _placed = -1;
    Vector4 _shape;
    Matrix4x4 _view, _projection, _viewProjection;

    /// <summary>The enabled cameras in the order in which they draw: lowest <see cref="Depth"/> first.</summary>
    public static IReadOnlyList<Camera> Seeing => SeeingList;

    /// <summary>The first enabled camera with the tag "MainCamera".</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in SeeingList)
            {
                if (camera.Object.Tag == "MainCamera")
                    return camera;
            }
            return null;
        }
    }

    /// <summary>The enabled camera that draws a layer; the last drawn one when there are several.</summary>
    public static Camera? ForLayer(int layer)
    {
        for (var i = SeeingList.Count - 1; i >= 0; i--)
        {
            if ((SeeingList[i].CullingMask & (1 << layer)) != 0)
                return SeeingList[i];
        }
        return null;
    }

    float _depth;
    /// <summary>Half the height of the perspective view at a distance of 1 m, before <see cref="NarrowestAspect"/> is applied.</summary>
    float _halfHeight;

    public Camera() => FieldOfView = 60;

    /// <summary>Vertical angle of the view in degrees. Screens narrower than <see cref="NarrowestAspect"/> get a larger one.</summary>
    public float FieldOfView
    {
        get;
        set
        {
            field = value;
            _halfHeight = MathF.Tan(value * MathF.PI / 360);
        }
    }
    /// <summary>
    /// Smallest aspect ratio with the full <see cref="FieldOfView"/>. Narrower screens show as much to both sides as this ratio, and more above and
    /// below.
    /// </summary>
    public float NarrowestAspect { get; set; } = 4 / 3f;
    /// <summary>Half the height of the perspective view for each metre of distance.</summary>
    public float HalfHeight => _halfHeight * MathF.Max(1, NarrowestAspect / Screen.Aspect);
    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 1000;
    public bool IsOrthographic { get; set; }
    /// <summary>Half the height of an orthographic view.</summary>
    public float OrthographicSize { get; set; } = 5;
    public int CullingMask { get; set; } = -1;
    public CameraClear Clear { get; set; } = CameraClear.Sky;
    public Color Background { get; set; } = Color.Black;

    /// <summary>Cameras with a higher depth draw over the others.</summary>
    public float Depth
    {
        get => _depth;
        set
        {
            _depth = value;
            if (SeeingList.Remove(this))
                Join();
        }
    }

    /// <summary>Sets up to which distance from the camera each layer is drawn; 0 for the camera's own limit.</summary>
    public void SetLayerDistances(ReadOnlySpan<float> distances)
    {
        Array.Clear(_layerDistances);
        distances[..Math.Min(distances.Length, Layers.Count)].CopyTo(_layerDistances);
    }

    /// <summary>Copies another camera's layers, distances, background and depth, but not its position or field of view.</summary>
    public void SeeLike(Camera other)
    {
        Near = other.Near;
        Far = other.Far;
        CullingMask = other.CullingMask;
        Clear = other.Clear;
        Background = other.Background;
        Depth = other.Depth;
        SetLayerDistances(other._layerDistances);
    }

    public float LayerDistance(int layer) => _layerDistances[layer];

    public Matrix4x4 View { get { Update(); return _view; } }
    public Matrix4x4 Projection { get { Update(); return _projection; } }
    /// <summary>Transforms world points to clip space, where x, y and z run from -1 to 1, and z grows with the depth.</summary>
    public Matrix4x4 ViewProjection { get { Update(); return _viewProjection; } }
    public Frustum Frustum => new(ViewProjection);

    /// <summary>Whether the box is within the camera's view.</summary>
    public bool Sees(Bounds box) => Frustum.Intersects(box);

    public Vector3 WorldToViewport(Vector3 point)
    {
        Update();
        var depth = Vector3.Transform(point, _view).Z;
        var clip = Vector4.Transform(point, _viewProjection);
        var w = MathF.Abs(clip.W) < 1e-6f ? 1e-6f : clip.W;
        return new Vector3(clip.X / w * 0.5f + 0.5f, clip.Y / w * 0.5f + 0.5f, depth);
    }

    public Vector3 ViewportToWorld(Vector3 point)
    {
        var (right, up) = HalfSizeAt(point.Z);
        var transform = Transform;
        return transform.Position + transform.Forward * point.Z
            + transform.Right * ((point.X * 2 - 1) * right) + transform.Up * ((point.Y * 2 - 1) * up);
    }

    public Vector3 WorldToScreen(Vector3 point)
    {
        var v = WorldToViewport(point);
        return new Vector3(v.X * Screen.Width, v.Y * Screen.Height, v.Z);
    }

    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(new Vector3(point.X / Screen.Width, point.Y / Screen.Height, point.Z));

    /// <summary>Returns the ray from the near plane through a pixel.</summary>
    public Ray ScreenRay(Vector2 pixel)
    {
        var from = ScreenToWorld(new Vector3(pixel, Near));
        var direction = IsOrthographic ? Transform.Forward : Vector3.Normalize(from - Transform.Position);
        return new Ray(from, direction);
    }

    /// <summary>Returns the fraction of the screen's height that an object of this size covers at a position.</summary>
    public float ScreenFraction(Vector3 place, float size)
    {
        var (_, half) = HalfSizeAt(Math.Max(Vector3.Distance(place, Transform.Position), 1e-3f));
        return size / (2 * half);
    }

    protected override void OnEnabled() => Join();
    protected override void OnDisabled() => SeeingList.Remove(this);

    void Join()
    {
        var at = SeeingList.Count;
        while (at > 0 && SeeingList[at - 1]._depth > _depth)
            at--;
        SeeingList.Insert(at, this);
    }

    (float Right, float Up) HalfSizeAt(float depth)
    {
        var up = IsOrthographic ? OrthographicSize : HalfHeight * depth;
        return (up * Screen.Aspect, up);
    }

    void Update()
    {
        // X is negative for orthographic cameras, so that a change of IsOrthographic always shows.
        var shape = new Vector4(IsOrthographic ? -OrthographicSize : HalfHeight, Near, Far, Screen.Aspect);
        if (_placed == Transform.Version && shape == _shape)
            return;
        _placed = Transform.Version;
        _shape = shape;
        var place = Matrix4x4.CreateFromQuaternion(Transform.Rotation);
        place.Translation = Transform.Position;
        Matrix4x4.Invert(place, out _view);
        var (right, up) = HalfSizeAt(1);
        var projection = new Matrix4x4 { M11 = 1 / right, M22 = 1 / up };
        if (IsOrthographic)
        {
            projection.M33 = 2 / (Far - Near);
            projection.M43 = -(Far + Near) / (Far - Near);
            projection.M44 = 1;
        }
        else
        {
            projection.M33 = (Far + Near) / (Far - Near);
            projection.M43 = -2 * Far * Near / (Far - Near);
            projection.M34 = 1;
        }
        _projection = projection;
        _viewProjection = _view * projection;
    }
}
