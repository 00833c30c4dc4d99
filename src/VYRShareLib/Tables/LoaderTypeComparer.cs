/*
 * Compares and hashes eLoaderType keys by their numeric value, without boxing.
 */
namespace VYRShareLib;

public sealed class LoaderTypeComparer : IEqualityComparer<eLoaderType>
{
    public bool Equals(eLoaderType a, eLoaderType b) => a == b;
    public int GetHashCode(eLoaderType type) => (int)type;
}
