/*
 * Loads area outlines from a stream. Read takes a type number, lets NewObject create the matching
 * class, and calls its Deserialize override, which reads the fields of that shape and computes
 * values derived from them.
 */
using System.Numerics;

namespace VYRShareLib;

/// <summary>The outline of an area in a navmesh file. This base class has no shape.</summary>
public class Figure
{
    /// <summary>
    /// The file stores these as the numbers 0, 1 and 2, so their order must not change.
    /// </summary>
    public enum FigureType
    {
        None,
        Rectangle,
        Circle,
    }

    public static Figure Read(Stream sReader)
    {
        var figure = NewObject((FigureType)sReader.ReadInt());
        figure.Deserialize(sReader);
        return figure;
    }

    /// <summary>
    /// An unknown number has to throw, because the length of its data, and so the start of the next
    /// field, is unknown.
    /// </summary>
    public static Figure NewObject(FigureType type) => type switch
    {
        FigureType.None => new Figure(),
        FigureType.Rectangle => new Rectangle(),
        FigureType.Circle => new Circle(),
        _ => throw new InvalidDataException($"Unknown figure type {(int)type}"),
    };

    /// <summary>
    /// A figure of type None has no data after its type number.
    /// </summary>
    public virtual void Deserialize(Stream sReader)
    {
    }

    public class Rectangle : Figure
    {
        public Vector2 _center;
        public float _width, _height;
        public float _rot; // degrees
        public float _halfWidth, _halfHeight;
        public double _cosTheta, _sinTheta;

        public override void Deserialize(Stream sReader)
        {
            _center = new Vector2(sReader.ReadFloat(), sReader.ReadFloat());
            _width = sReader.ReadFloat();
            _height = sReader.ReadFloat();
            _rot = sReader.ReadFloat();
            // The halves, sine and cosine are not in the file. They are computed only here, so a
            // later change to _width, _height or _rot does not update them.
            _halfWidth = _width * 0.5f;
            _halfHeight = _height * 0.5f;
            (_sinTheta, _cosTheta) = Math.SinCos(_rot / 180f * MathF.PI);
        }
    }

    public class Circle : Figure
    {
        public Vector2 _center;
        public float _radius, _magRadius;

        public override void Deserialize(Stream sReader)
        {
            _center = new Vector2(sReader.ReadFloat(), sReader.ReadFloat());
            _radius = sReader.ReadFloat();
            // The squared radius, 9 for a radius of 3, can be compared with a squared distance
            // without taking a root.
            _magRadius = _radius * _radius;
        }
    }
}
