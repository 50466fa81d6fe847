using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>By which friends know the server again. Made at the first start.</summary>
internal static class Certificate
{
    private const int Years = 30;

    /// <summary>Always read from the file: some systems refuse a key that lies in memory only.</summary>
    /// <param name="isKept">with the adventures, too</param>
    public static X509Certificate2 Open(string file, DateTimeOffset now, bool isKept)
    {
        try
        {
            if (!File.Exists(file)) Make(file, now);
            var certificate = X509CertificateLoader.LoadPkcs12FromFile(file, null);
            return certificate.HasPrivateKey ? certificate : throw new CryptographicException("It lacks the private key.");
        }
        catch (CryptographicException e)
        {
            throw new IOException(File.Exists(file)
                ? $"{file} can't be loaded: {e.GetBaseException().Message} If it is damaged, " + (isKept
                    ? "delete it: there is a copy with the adventures."
                    : "put back a copy of it: friends know the server by this file, and with a new one they need a new invitation.")
                : $"{file} can't be made: {e.Message}", e);
        }
    }

    private static void Make(string file, DateTimeOffset now)
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=Emberwild", key, HashAlgorithmName.SHA256);
        using var made = request.CreateSelfSigned(now.AddDays(-1), now.AddYears(Years));
        PrivateFile.Write(file, made.Export(X509ContentType.Pfx));
    }
}
