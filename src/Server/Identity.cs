using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>
/// By what friends know a server: its certificate, and the word that lets newcomers in. Both lie in files, and once more with the
/// adventures, so that a server which is started from these alone still knows everybody. Of several that share a world each finds
/// its own by its name, which no two that run can have.
/// </summary>
/// <param name="Seed">what servers of one world have in common and nobody else knows</param>
/// <param name="Notice">for whoever keeps the server</param>
internal sealed record Identity(X509Certificate2 Certificate, string Word, byte[] Seed, Notice? Notice)
{
    private const string Database = "*identity", List = "servers", Only = "only";

    public static async Task<Identity> OpenAsync(LocalServices services, string server, Options options, DateTimeOffset now)
    {
        string certificate = Path.Combine(options.Data, "server.pfx"), word = Path.Combine(options.Data, "word.txt"),
            name = server.Length > 0 ? server : Only, password = options.FindPassword();
        var all = await services.Session.ReadAsync(static documents => documents.Read(Database, List));
        var kept = all.Has(name) && Padlock.Open(all[name].AsText, password) is { } unlocked ? Json.Parse(unlocked) : Json.Null;
        bool isMissing = !File.Exists(certificate);
        if (isMissing && all.Has(name)) Restore(kept, certificate, word);

        var opened = Server.Certificate.Open(certificate, now, isKept: !kept.IsNull);
        byte[] seed = await File.ReadAllBytesAsync(certificate);
        var own = Json.Object();
        (own["certificate"], own["word"]) = (Convert.ToBase64String(seed), SecretWord.Open(word));
        var notice = !kept.IsNull ? PutAside(kept, opened, options.Data)
            : !isMissing ? null
            : all.Count > 0 ? new Notice(NoticeKind.NewServer, string.Join(", ", all.Keys))
            // They are older than the copy beside them.
            : await services.Session.ReadAsync(static documents => documents.Count(LocalAccounts.Database, "users")) > 0
                ? new Notice(NoticeKind.OtherCertificate, "it was missing") : null;
        if (own.ToString() != kept.ToString())
            await services.Session.WriteAsync(documents =>
            {
                documents.Write(Database, [List, name], Padlock.Lock(own.ToUtf8().Span, password));
                return true;
            });
        return new Identity(opened, own["word"].AsText, seed, notice);
    }

    /// <summary>As invitations tell it.</summary>
    public string Fingerprint => FingerprintOf(Certificate);
    private static string FingerprintOf(X509Certificate2 certificate) => certificate.GetCertHashString(HashAlgorithmName.SHA256);

    private static void Restore(Json kept, string certificate, string word)
    {
        if (kept.IsNull)
            throw new IOException("The certificate by which friends know this server lies with the adventures, but an earlier password of PostgreSQL locks it. "
                + $"Put back {certificate}, or choose another --name: then friends need a new invitation.");
        // Whoever deletes the word alone wants a new one.
        if (!File.Exists(word)) PrivateFile.Write(word, Encoding.ASCII.GetBytes(kept["word"].AsText));
        PrivateFile.Write(certificate, Convert.FromBase64String(kept["certificate"].AsText));
    }

    /// <summary>The file counts: somebody has put it there, or older adventures beside it, and knows best whom friends expect.</summary>
    private static Notice? PutAside(Json kept, X509Certificate2 opened, string folder)
    {
        byte[] content = Convert.FromBase64String(kept["certificate"].AsText);
        using var former = X509CertificateLoader.LoadPkcs12(content, null);
        string fingerprint = FingerprintOf(former);
        if (fingerprint == FingerprintOf(opened)) return null;
        string file = Path.Combine(folder, $"server-{fingerprint[..8]}.pfx");
        PrivateFile.Write(file, content);
        return new Notice(NoticeKind.OtherCertificate, file);
    }
}
