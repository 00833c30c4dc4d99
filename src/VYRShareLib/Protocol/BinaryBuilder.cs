namespace VYRShareLib;

/// <summary>Encodes single records for batches. Only one thread may use it, as all records share one stream.</summary>
public class BinaryBuilder
{
    readonly ByteStream _dataStream = new();
    readonly VYRShareLibSerializer _model = new();

    public static BinaryBuilder Instance => field ??= new();

    public byte[] DataBuild(object item)
    {
        _dataStream.Length = 0;
        _model.Serialize(_dataStream, item);
        return _dataStream.Written.ToArray();
    }
}
