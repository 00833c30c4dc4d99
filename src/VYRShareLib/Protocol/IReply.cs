namespace VYRShareLib;

/// <summary>A message with the result of a request. The code generator adds this interface to every message that has a result.</summary>
public interface IReply
{
    eCommonResult Result { get; set; }
}
