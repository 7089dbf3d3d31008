using System.Security.Cryptography;

namespace Servers.Tests;

/// Only the house itself can prove who it is, and only to whoever asked it, where he came to it.
public sealed class HouseProofTests : IDisposable
{
    const string Question = "0123", Place = "http://friend:7000/";

    /// A key of a kind that no system knows.
    const string Odd = "MBkwDwYHKoZIzj0CAQYEKgMEBQMGAAQAAAAB";

    readonly ECDsa own = ECDsa.Create(ECCurve.NamedCurves.nistP256), other = ECDsa.Create(ECCurve.NamedCurves.nistP256);

    public void Dispose()
    {
        own.Dispose();
        other.Dispose();
    }

    [Fact]
    public void NobodyElseHasItsName()
    {
        var (first, second, fraud) = (HouseProof.Of(own, Question, Place), HouseProof.Of(own, "4567", Place), HouseProof.Of(other, Question, Place));
        string? name = HouseProof.NameOf(first, Question, Place);
        Assert.NotNull(name);
        Assert.Equal(name, HouseProof.NameOf(second, "4567", Place));
        Assert.NotEqual(name, HouseProof.NameOf(fraud, Question, Place));
        Assert.All(
        [
            HouseProof.NameOf(first, "4567", Place), HouseProof.NameOf(first, Question, "http://elsewhere:7000/"),
            HouseProof.NameOf(new() { key = first.key, proof = fraud.proof }, Question, Place)
        ], Assert.Null);
    }

    /// Whatever a stranger's house answers, its guests only don't know it.
    [Theory]
    [InlineData(Odd)]
    [InlineData("no key")]
    [InlineData("AAAA")]
    [InlineData("")]
    [InlineData(null)]
    public void AnOddKeyProvesNothing(string? key) => Assert.Null(HouseProof.NameOf(new() { key = key!, proof = "AAAA" }, Question, Place));
}
