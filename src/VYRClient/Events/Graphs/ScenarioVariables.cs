/*
 * Teaches the template reader to build the game's shapes from elements. Register adds a reader for
 * each element name, and AddShape wraps the shape readers so that they work on a Shape over the
 * element's node. Fields read through Shape are noted in Known, and an attribute that was not
 * noted raises an error.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using VYRDataLib;

namespace VYRClient;

/// <summary>Registers the game's own variable types for event graphs, such as "point".</summary>
public static class ScenarioVariables
{
#pragma warning disable CA2255 // Registers the types before other code of this library can load a template that uses them.
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Register()
    {
        VariableTypes.Add("sceneType", static value => value.ToEnum<eSceneType>());
        AddShape("point", static shape => new SyncPoint { center = shape.Place("center"), angle = shape.Number("angle") });
        AddShape("circle", static shape => new SyncCircle { center = shape.Place("center"), angle = shape.Number("angle"), length = shape.Number("length") });
        AddShape("area", static shape =>
        {
            // Expects from to be the lower corner: (2, 0, 4) to (10, 2, 8) gives x 2, z 4, width
            // 8, depth 4 and centre (6, 1, 6). With a negative width or depth, CheckVYRAreaRect
            // finds no position inside.
            var from = shape.Place("from");
            var to = shape.Place("to");
            return new SyncRect { rect = new SyncArea(from.X, from.Z, to.X - from.X, to.Z - from.Z), center = (from + to) / 2, angle = shape.Number("angle") };
        });
        AddShape("path", static shape => new SyncPath
        {
            center = shape.Place("center"), angle = shape.Number("angle"), points = shape.Places("points"), loop = shape.Flag("loop"), smooth = shape.Flag("smooth"),
        });
        AddShape("cameraPath", static shape => new SyncCameraPath
        {
            points = CameraPoints(shape), loop = shape.Flag("loop"), smooth = shape.Flag("smooth"), lifeTime = shape.Number("lifeTime"),
        });
    }

    static List<SyncCameraPoint> CameraPoints(Shape shape)
    {
        var points = shape.Places("points");
        var targets = shape.Places("targets");
        // Zip stops at the shorter list, so without this check surplus points would vanish
        // silently.
        if (points.Count != targets.Count)
            throw shape.Node.Error("every point of a camera needs a target");
        return [.. points.Zip(targets, (point, target) => new SyncCameraPoint { point = point, target = target })];
    }

    static void AddShape<T>(string elementName, Func<Shape, T> read) => VariableTypes.Add(elementName, value =>
    {
        var shape = new Shape(value.Element);
        // Calls read first, which fills shape.Known for the loop below.
        var made = read(shape);
        foreach (var (field, _) in shape.Node.Attributes)
        {
            if (!shape.Known.Contains(field))
                throw shape.Node.Error($"{elementName} has no member {field}");
        }
        return made;
    });

    sealed record Shape(TemplateNode Node)
    {
        /// <summary>
        /// Starts with name, which no shape reader asks for, so that a named element passes the
        /// check.
        /// </summary>
        public HashSet<string> Known { get; } = ["name"];

        public float Number(string field) => Value(field, "0").ToFloat();
        public bool Flag(string field) => Value(field, "0").ToBool();
        public Vector3 Place(string field) => Value(field, "0").ToVector3();
        public List<Vector3> Places(string field) => Value(field, "").ToList(static place => place.ToVector3());

        /// <summary>
        /// Notes the field even if the attribute is absent and the default applies. A reader must
        /// therefore ask for its fields unconditionally: one that it skips is refused when an
        /// element has it.
        /// </summary>
        TemplateValue Value(string field, string otherwise)
        {
            Known.Add(field);
            return new TemplateValue(new TemplateBuild(), Node, field, Node.Get(field) ?? otherwise);
        }
    }
}
