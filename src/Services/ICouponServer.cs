namespace Emberwild.Services;

/// <summary>Knows the coupons and who has used which.</summary>
public interface ICouponServer
{
    /// <summary>Sends a question as JSON. The answer is compressed; it is empty when the server can't be reached.</summary>
    Task<string> AskAsync(string endpoint, string question);
}
