namespace Emberwild.Services;

/// <summary>Takes the records of what players gain and spend.</summary>
public interface ILogServer
{
    Task SendAsync(string endpoint, string text);
}
