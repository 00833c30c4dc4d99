using System.Numerics;

namespace Builder.Models;

/// <summary>A function of a point: the weighted sum of its squared distances to several planes.</summary>
readonly struct QuadricError
{
    readonly double _xx, _xy, _xz, _xw, _yy, _yz, _yw, _zz, _zw, _ww;

    public QuadricError(Vector3 normal, Vector3 point, double weight)
    {
        double x = normal.X, y = normal.Y, z = normal.Z, w = -Vector3.Dot(normal, point);
        _xx = x * x * weight;
        _xy = x * y * weight;
        _xz = x * z * weight;
        _xw = x * w * weight;
        _yy = y * y * weight;
        _yz = y * z * weight;
        _yw = y * w * weight;
        _zz = z * z * weight;
        _zw = z * w * weight;
        _ww = w * w * weight;
    }

    QuadricError(in QuadricError a, in QuadricError b)
    {
        _xx = a._xx + b._xx;
        _xy = a._xy + b._xy;
        _xz = a._xz + b._xz;
        _xw = a._xw + b._xw;
        _yy = a._yy + b._yy;
        _yz = a._yz + b._yz;
        _yw = a._yw + b._yw;
        _zz = a._zz + b._zz;
        _zw = a._zw + b._zw;
        _ww = a._ww + b._ww;
    }

    public static QuadricError operator +(in QuadricError a, in QuadricError b) => new(a, b);

    public double At(Vector3 point)
    {
        double x = point.X, y = point.Y, z = point.Z;
        return Math.Max(0, _xx * x * x + _yy * y * y + _zz * z * z + _ww +
            2 * (_xy * x * y + _xz * x * z + _yz * y * z + _xw * x + _yw * y + _zw * z));
    }
}
