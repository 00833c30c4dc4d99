namespace VYRShareLib;

/// <summary>A message that says whether a request went well. The generator gives it to every message with a result.</summary>
public interface IReply
{
    eCommonResult Result { get; set; }
}
