/*
 * Carries an RSA key pair between .NET's byte arrays and JSON text, by way of Create and ToJson in
 * one direction and FromJson and ToRSAParameters in the other.
 */
using System.Security.Cryptography;

namespace Morvale.Net.Http.Session;

public sealed partial class MVWebServiceSessionKeyGenStatic
{
    /// A key pair as JSON: each number in Base64.
    public sealed class MVRSASerializedParameters
    {
        public string D = "", DP = "", DQ = "", Exponent = "", InverseQ = "", Modulus = "", P = "", Q = "";

        /// <summary>
        /// Needs a pair exported with its private part: without it D, P and the others are null,
        /// and Convert throws.
        /// </summary>
        public static MVRSASerializedParameters Create(RSAParameters from) => new()
        {
            D = Convert.ToBase64String(from.D!),
            DP = Convert.ToBase64String(from.DP!),
            DQ = Convert.ToBase64String(from.DQ!),
            Exponent = Convert.ToBase64String(from.Exponent!),
            InverseQ = Convert.ToBase64String(from.InverseQ!),
            Modulus = Convert.ToBase64String(from.Modulus!),
            P = Convert.ToBase64String(from.P!),
            Q = Convert.ToBase64String(from.Q!)
        };

        /// <summary>
        /// Base64 keeps leading zero bytes, so each array regains its exact length, which the
        /// import of a key depends on: 128 bytes of modulus are 172 characters and 128 bytes again.
        /// Text that is not Base64 throws a FormatException.
        /// </summary>
        public RSAParameters ToRSAParameters() => new()
        {
            D = Convert.FromBase64String(D),
            DP = Convert.FromBase64String(DP),
            DQ = Convert.FromBase64String(DQ),
            Exponent = Convert.FromBase64String(Exponent),
            InverseQ = Convert.FromBase64String(InverseQ),
            Modulus = Convert.FromBase64String(Modulus),
            P = Convert.FromBase64String(P),
            Q = Convert.FromBase64String(Q)
        };

        public static MVRSASerializedParameters FromJson(string json) => Engine.Json.Read<MVRSASerializedParameters>(json)!;

        public string ToJson() => Engine.Json.Write(this);
    }
}
