using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Emberwild.Services;

/// <summary>
/// Decides whether a request to a server elsewhere may go on: only when its certificate leads to a trusted root,
/// is valid now and bears the name of the host.
/// </summary>
public sealed class ServerCertificateHandler(string host)
{
    private static readonly Oid ForServers = new("1.3.6.1.5.5.7.3.1");

    /// <summary>Instead of the roots that the system trusts.</summary>
    public X509Certificate2Collection Roots { get; init; } = [];

    /// <param name="certificateData">as the server sent it, in DER</param>
    public bool ValidateCertificate(byte[] certificateData)
    {
        try
        {
            using var certificate = X509CertificateLoader.LoadCertificate(certificateData);
            using var chain = new X509Chain();
            chain.ChainPolicy.RevocationMode = X509RevocationMode.NoCheck;
            chain.ChainPolicy.ApplicationPolicy.Add(ForServers);
            if (Roots.Count > 0)
            {
                chain.ChainPolicy.TrustMode = X509ChainTrustMode.CustomRootTrust;
                chain.ChainPolicy.CustomTrustStore.AddRange(Roots);
            }
            return certificate.MatchesHostname(host) && chain.Build(certificate);
        }
        catch (CryptographicException) { return false; }
    }
}
