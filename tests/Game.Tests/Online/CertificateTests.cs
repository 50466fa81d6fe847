/*
 * Makes a certificate authority and a server certificate for time.example.org in memory and asks a
 * ServerCertificateHandler whether it accepts the latter. Each refused case spoils one condition,
 * the host, the validity dates or the list of roots, so a handler that skips one of these checks
 * fails on exactly that case.
 */
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Emberwild.Game.Tests;

public class CertificateTests
{
    [Theory]
    [InlineData("time.example.org", 0, true, true)]
    [InlineData("log.example.org", 0, true, false)]
    [InlineData("time.example.org", -90, true, false)]
    [InlineData("time.example.org", 0, false, false)]
    public void Only_a_trusted_server_that_is_who_it_says_is_spoken_to(string host, int daysFromNow, bool trusted, bool accepted)
    {
        var now = TimeProvider.System.GetUtcNow();
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var authority = new CertificateRequest("CN=Authority", key, HashAlgorithmName.SHA256);
        authority.CertificateExtensions.Add(new X509BasicConstraintsExtension(true, false, 0, true));
        using var root = authority.CreateSelfSigned(now.AddDays(-100), now.AddDays(100));
        var request = new CertificateRequest("CN=Server", key, HashAlgorithmName.SHA256);
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName("time.example.org");
        request.CertificateExtensions.Add(names.Build());
        // With -90 the certificate runs from 91 to 89 days ago. That still lies within the root's
        // 100 days, as Create demands, so the server's own dates are the only thing wrong.
        using var server = request.Create(root, now.AddDays(daysFromNow - 1), now.AddDays(daysFromNow + 1), [1, 2, 3]);

        var handler = new ServerCertificateHandler(host) { Roots = trusted ? [root] : [] };
        Assert.Equal(accepted, handler.ValidateCertificate(server.RawData));
        Assert.False(handler.ValidateCertificate([1, 2, 3]));
    }
}
