using System.Runtime.CompilerServices;

namespace VYRShareLib;

/// <summary>Compares the values of an enumeration by their integers.</summary>
public class EnumEqualityComparer<T> : IEqualityComparer<T> where T : unmanaged, Enum
{
    public static readonly EnumEqualityComparer<T> Instance = new();

    public bool Equals(T a, T b) => GetHashCode(a) == GetHashCode(b);

    public int GetHashCode(T value) => Unsafe.SizeOf<T>() switch
    {
        1 => Unsafe.BitCast<T, byte>(value),
        2 => Unsafe.BitCast<T, short>(value),
        _ => Unsafe.BitCast<T, int>(value), // no enumeration here has 8 bytes
    };
}
